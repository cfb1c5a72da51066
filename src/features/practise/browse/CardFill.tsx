import { View } from 'react-native';
import { useIsDark } from '../../../ui/theme';
import { fillBands } from './fillBands';
import type { CardLens } from './lenses';
import type { MasteryRecord } from './mastery';

/** Fills a card from the bottom, like a glass. So pale that the text on it can be read. */
export function CardFill({ lens, mastery }: { lens: CardLens; mastery: MasteryRecord }) {
  const bands = fillBands(lens, mastery, useIsDark());
  return (
    <View className="absolute inset-0 flex-col-reverse opacity-40">
      {bands.map(({ key, fill, pct }) => (
        <View key={key} style={{ height: `${pct}%`, backgroundColor: fill }} />
      ))}
    </View>
  );
}
