import { View } from 'react-native';
import { useIsDark } from '../../../ui/theme';
import { fillBands } from './fillBands';
import type { CardLens } from './lenses';
import type { MasteryRecord } from './mastery';

/** Fills a card from the bottom, like a glass. Only its edges have the full colours: words stand on the rest. */
export function CardFill({ lens, mastery }: { lens: CardLens; mastery: MasteryRecord }) {
  const bands = fillBands(lens, mastery, useIsDark());
  return (
    <View className="absolute inset-0 flex-col-reverse">
      {bands.map(({ key, fill, pct }) => (
        <View key={key} style={{ height: `${pct}%`, backgroundColor: fill }} />
      ))}
      <View className="absolute inset-x-1 inset-y-0 bg-surface1/[0.86]" />
    </View>
  );
}
