/*
 * Shows a date between two buttons that move it by one day within `lowest` and `highest`. It keeps
 * no state: a step is counted from `value`, so the parent must pass the new day back before the
 * next step can go further.
 */
import { Text, View } from 'react-native';
import { addDays, formatYMD } from '../../core/dates';
import { IconButton } from '../../ui/IconButton';

/**
 * The days are compared as strings, so `value` and both bounds must share the sortable format that
 * `addDays` returns. Both bounds are themselves allowed.
 */
interface DateStepperProps {
  label: string;
  value: string;
  lowest: string;
  highest: string;
  onChange: (day: string) => void;
}

/** Moves a date day by day. */
export function DateStepper({ label, value, lowest, highest, onChange }: DateStepperProps) {
  // Drops a step that would leave the bounds: with the 10th as `highest`, a step from the 9th
  // reports the 10th, and one more reports nothing.
  const step = (by: number) => {
    const day = addDays(value, by);
    if (day >= lowest && day <= highest) onChange(day);
  };
  return (
    <View className="flex-row items-center">
      <Text className="w-11 text-xs/5 font-semibold text-secondary">{label}</Text>
      <IconButton
        icon="minus"
        label={`${label}: one day earlier`}
        disabled={value <= lowest}
        repeats
        onPress={() => step(-1)}
      />
      <Text
        accessibilityLiveRegion="polite"
        className="min-w-24 text-center text-sm/6 font-bold text-text-strong"
      >
        {formatYMD(value, 'long')}
      </Text>
      <IconButton
        icon="plus"
        label={`${label}: one day later`}
        disabled={value >= highest}
        repeats
        onPress={() => step(1)}
      />
    </View>
  );
}
