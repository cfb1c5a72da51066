import { Text, View } from 'react-native';
import { Bar } from '../../../../ui/Bar';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../../ui/theme';
import type { BookmarkEntry } from '../useBookmarkedRows';
import { figuresOf, hasAccuracy, type HistoryFilters } from './questionHistory';

/** `low` is the colour below 50%, which differs between text and bar. */
const tintOf = (accuracy: number, low: string) =>
  accuracy >= 80 ? tints.emerald : accuracy >= 50 ? tints.amber : low;

interface HistoryFiguresProps {
  /** Null until all entries are loaded. */
  entries: BookmarkEntry[] | null;
  total: number;
  /** The chosen status; empty for all. */
  status: HistoryFilters['status'];
}

/** Shows how the saved questions were answered. */
export function HistoryFigures({ entries, total, status }: HistoryFiguresProps) {
  const known = entries && figuresOf(entries);
  const { correct, wrong, unsolved } = known ?? { correct: '–', wrong: '–', unsolved: '–' };
  const accuracy = known?.accuracy ?? 0;
  const isRated = known ? hasAccuracy(status, known) : status === '';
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
        {isRated && figure(`${known ? accuracy : '–'}% accuracy`, tintOf(accuracy, tints.slate))}
      </View>
      {isRated && <Bar percent={accuracy} height={6} color={tintOf(accuracy, tints.rose)} />}
    </SurfaceCard>
  );
}
