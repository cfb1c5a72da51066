import { View } from 'react-native';
import { useIsDark } from '../../../ui/theme';
import { fillBands } from './fillBands';
import type { CardLens } from './lenses';
import type { MasteryRecord } from './mastery';

/** Rises from the bottom of a card, like what is in a glass: so pale that figures can be read on it. */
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
