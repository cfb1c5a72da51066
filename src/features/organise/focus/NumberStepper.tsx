import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, Text, TextInput, View } from 'react-native';
import { IconButton } from '../../../ui/IconButton';

interface NumberStepperProps {
  label: string;
  value: number;
  min: number;
  max: number;
  /** `isTyped`: the user is typing, and the number may not be complete. */
  onChange: (value: number, isTyped: boolean) => void;
  /** The typed number is complete. */
  onTypingEnd?: () => void;
}

export function NumberStepper(props: NumberStepperProps) {
  const { label, value, min, max, onChange, onTypingEnd } = props;
  /** The value at the focus: one that counts on would take the selection from the text, and typing would add to it. */
  const [held, hold] = useState<number | null>(null);
  const shown = held ?? value;
  const change = (next: number, isTyped: boolean) => {
    hold(null);
    onChange(next, isTyped);
  };
  const endTyping = () => {
    hold(null);
    onTypingEnd?.();
  };
  const onKeyboardGone = useEffectEvent(endTyping);
  // On Android, closing the keyboard doesn't blur the field.
  useEffect(() => {
    const keyboard = Keyboard.addListener('keyboardDidHide', () => onKeyboardGone());
    return () => {
      keyboard.remove();
      // A field that is unmounted isn't blurred, either.
      onKeyboardGone();
    };
  }, []);
  return (
    <View className="min-w-32 flex-1">
      <Text className="text-xs/5 font-semibold text-secondary">{label}</Text>
      <View className="flex-row items-center rounded-xl border border-border bg-bg">
        <IconButton
          icon="minus"
          label={`${label}: less`}
          isQuiet
          disabled={shown <= min}
          repeats
          onPress={() => change(shown - 1, false)}
        />
        <TextInput
          accessibilityLabel={label}
          keyboardType="number-pad"
          // Emptied key by key, the field would jump to the smallest number.
          selectTextOnFocus
          className="min-h-11 min-w-0 flex-1 py-0 text-center text-base font-bold text-text-strong tabular-nums web:outline-accent"
          value={String(shown)}
          onFocus={() => hold(value)}
          onChangeText={(text) => change(Number(text) || 0, true)}
          onBlur={endTyping}
        />
        <IconButton
          icon="plus"
          label={`${label}: more`}
          isQuiet
          disabled={shown >= max}
          repeats
          onPress={() => change(shown + 1, false)}
        />
      </View>
    </View>
  );
}
