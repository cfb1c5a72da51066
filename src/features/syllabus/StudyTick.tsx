/*
 * Draws a round checkbox with three looks: filled green with a tick for true, an indigo ring with
 * a dot for 'mixed', and otherwise a plain slate ring. It keeps no state: a press calls onPress,
 * and the look changes when the parent passes a new state.
 */
import { Pressable, View } from 'react-native';
import { Icon } from '../../ui/icons';
import { tints } from '../../ui/theme';
import type { TickState } from './progress';

interface StudyTickProps {
  title: string;
  state: TickState;
  /**
   * Measures the circle alone; the touch area has its own minimum. At 24 the tick is 18 wide and
   * the dot 14, so a dot needs a size above 10.
   */
  size: number;
  isDisabled: boolean;
  onPress: () => void;
}

export function StudyTick({ title, state, size, isDisabled, onPress }: StudyTickProps) {
  'use memo'; // There can be hundreds, and one tap draws all rows again.
  // 'mixed' is truthy as well, so true has to be tested by itself first.
  const color = state === true ? tints.emerald : state ? tints.indigo : tints.slate;
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={title}
      aria-checked={state}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      className="min-h-11 min-w-11 items-center justify-center self-stretch active:opacity-60 disabled:opacity-50"
      onPress={onPress}
    >
      <View
        className="items-center justify-center rounded-full border-2"
        style={{
          width: size,
          height: size,
          borderColor: color,
          backgroundColor: state === true ? color : undefined,
        }}
      >
        {state === true && <Icon name="check" size={size - 6} color="#ffffff" />}
        {state === 'mixed' && (
          <View
            className="rounded-full"
            style={{ width: size - 10, height: size - 10, backgroundColor: color }}
          />
        )}
      </View>
    </Pressable>
  );
}
