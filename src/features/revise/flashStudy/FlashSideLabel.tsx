import { Text, View } from 'react-native';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

const SIDES = {
  Concept: { ground: withAlpha(tints.indigo, '22'), tint: tints.indigo },
  Answer: { ground: withAlpha('#16a34a', '22'), tint: tints.emerald },
};

/** Names the side of the card whose text follows. */
export function FlashSideLabel({ side }: { side: keyof typeof SIDES }) {
  const inkOf = useTintInk();
  const { ground, tint } = SIDES[side];
  return (
    <View className="rounded-full px-3 py-1" style={{ backgroundColor: ground }}>
      <Text
        className="text-[11px]/4 font-bold tracking-widest uppercase"
        style={{ color: inkOf(tint) }}
      >
        {side}
      </Text>
    </View>
  );
}
