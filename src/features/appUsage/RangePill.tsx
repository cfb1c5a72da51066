/*
 * Draws one option of a choice as a pill that shares the row equally with its neighbours. It holds
 * no state: the parent says which one is chosen and reacts to the press. The area that takes the
 * press is at least `min-h-11` high, more than the visible pill inside it.
 */
import { Pressable, Text, View } from 'react-native';
import { selected } from '../../platform/selected';
import { tints, useTintInk, withAlpha } from '../../ui/theme';

interface RangePillProps {
  label: string;
  isChosen: boolean;
  onPress: () => void;
}

export function RangePill({ label, isChosen, onPress }: RangePillProps) {
  const ink = useTintInk()(tints.indigo);
  // Laid over the classes of the pill while it is chosen; otherwise the border and text classes
  // stand alone.
  const chosen = {
    borderColor: withAlpha(tints.indigo, '99'),
    backgroundColor: withAlpha(tints.indigo, '1a'),
  };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Show ${label}`}
      {...selected(isChosen)}
      className="min-h-11 flex-1 justify-center active:opacity-60"
      onPress={onPress}
    >
      <View className="rounded-full border border-border px-1 py-1.5" style={isChosen && chosen}>
        <Text
          maxFontSizeMultiplier={1.3}
          className="text-center text-xs/4 font-semibold text-muted dark:text-neutral-400"
          style={isChosen && { color: ink }}
        >
          {label}
        </Text>
      </View>
    </Pressable>
  );
}
