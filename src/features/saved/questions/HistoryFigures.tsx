/*
 * Shows how many saved questions were answered correctly, wrongly or not at all, with the accuracy
 * as text and as a bar. These figures are worked out from the loaded entries, while the total is
 * handed in, so the counts may add up to less than it.
 */
import { Text, View } from 'react-native';
import { Bar } from '../../../ui/Bar';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import type { BookmarkEntry } from '../useBookmarkedRows';
import { figuresOf } from './questionHistory';

/** From 80 and from 50 per cent on; below that, text and bar differ. */
const tintOf = (accuracy: number, low: string) =>
  accuracy >= 80 ? tints.emerald : accuracy >= 50 ? tints.amber : low;

interface HistoryFiguresProps {
  /** What is loaded of them. */
  entries: BookmarkEntry[];
  total: number;
}

/** How the saved questions were answered. */
export function HistoryFigures({ entries, total }: HistoryFiguresProps) {
  // An accuracy of 75 makes both text and bar amber; 40 makes the text slate and the bar rose.
  const { correct, wrong, unsolved, accuracy } = figuresOf(entries);
  // Text takes its colour through inkOf, while the bar gets the tint as it is.
  const inkOf = useTintInk();
  const figure = (text: string, tint: string) => (
    <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
      {text}
    </Text>
  );
  return (
    <SurfaceCard level="flat" className="gap-2 p-3">
      <View className="flex-row flex-wrap gap-x-3">
        {figure(`${correct} correct`, tints.emerald)}
        {figure(`${wrong} wrong`, tints.rose)}
        {figure(`${unsolved} unsolved`, tints.slate)}
        {figure(`${total} total`, tints.indigo)}
        {figure(`${accuracy}% accuracy`, tintOf(accuracy, tints.slate))}
      </View>
      <Bar percent={accuracy} height={6} color={tintOf(accuracy, tints.rose)} />
    </SurfaceCard>
  );
}
