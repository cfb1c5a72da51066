/*
 * Draws one answer choice as a radio button with a letter, its text and, when chosen, a check
 * mark. It doesn't keep the choice: a press only calls onPress, and the look changes once the
 * parent passes isChosen back.
 */
import { Pressable, Text, View } from 'react-native';
import { optionLetter, withLineBreaks } from '../../questions/question';
import { Icon } from '../../ui/icons';

interface TestOptionProps {
  index: number;
  text: string;
  /**
   * Also sets the line height, at 1.5 times the size: 16 gives lines of 24.
   */
  fontPx: number;
  isChosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** One choice. Whether it is right, nobody learns before the end. */
export function TestOption({ index, text, fontPx, isChosen, disabled, onPress }: TestOptionProps) {
  // `disabled` stops the press, while the aria props tell a screen reader what is otherwise seen
  // only in the colours. Both looks have a border, so choosing doesn't shift the text.
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isChosen}
      aria-disabled={disabled}
      disabled={disabled}
      className={`min-h-13 flex-row items-center gap-3 rounded-2xl border px-3 py-2 ${isChosen ? 'border-accent bg-accent/10' : 'border-border bg-surface1 active:border-accent'}`}
      onPress={onPress}
    >
      <View
        className={`size-8 items-center justify-center rounded-full ${isChosen ? 'bg-accent' : 'bg-surface2'}`}
      >
        <Text className={`text-sm font-bold ${isChosen ? 'text-white' : 'text-text'}`}>
          {optionLetter(index)}
        </Text>
      </View>
      <Text
        className="flex-1 text-text-strong"
        style={{ fontSize: fontPx, lineHeight: 1.5 * fontPx }}
      >
        {withLineBreaks(text)}
      </Text>
      {isChosen && (
        // On the corner, where it takes no room from the text: that would break its lines anew.
        <View className="absolute -top-2 -right-1.5 size-5 items-center justify-center rounded-full bg-accent">
          <Icon name="check" size={13} color="#ffffff" />
        </View>
      )}
    </Pressable>
  );
}
