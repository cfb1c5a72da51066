/*
 * Shows a number between a minus and a plus button. The parent owns the value: a press computes
 * the next one, limits it and passes it to onChange. The buttons sit outside the live region, so a
 * screen reader announces just the changed number and its noun.
 */
import { Text, View } from 'react-native';
import { nounFor } from '../../../../core/pluralize';
import { Icon, type IconName } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { useThemeColors } from '../../../../ui/theme';

interface NumberStepperProps {
  /** A stored value may be out of bounds. */
  value: number;
  /**
   * Also called at a limit, with the value unchanged: at a min of 1, minus gives 1 again.
   */
  onChange: (value: number) => void;
  min: number;
  max: number;
  step?: number;
  /** What is counted. */
  noun: string;
  /** Follows the noun. */
  suffix?: string;
}

/**
 * Minus checks min and plus checks max. A stored 900 with a max of 730 and a step of 5 is shown as
 * it is; plus then gives 730 and minus 895.
 */
export function NumberStepper(props: NumberStepperProps) {
  const { value, onChange, min, max, step = 1, noun, suffix = '' } = props;
  return (
    <View className="flex-row items-center justify-between gap-2">
      <StepButton
        icon="minus"
        label={`Fewer ${noun}s${suffix}`}
        onPress={() => onChange(Math.max(min, value - step))}
      />
      <View aria-live="polite" collapsable={false} className="shrink items-center">
        <Text className="text-3xl/10 font-extrabold text-text-strong tabular-nums">{value}</Text>
        <Text className="text-center text-xs/5 text-secondary">
          {nounFor(value, noun) + suffix}
        </Text>
      </View>
      <StepButton
        icon="plus"
        label={`More ${noun}s${suffix}`}
        onPress={() => onChange(Math.min(max, value + step))}
      />
    </View>
  );
}

interface StepButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

export function StepButton({ icon, label, onPress }: StepButtonProps) {
  const { accent } = useThemeColors();
  return (
    <Tappable
      label={label}
      className="size-12 items-center justify-center rounded-2xl bg-surface2 active:opacity-60"
      vibrates
      repeats
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={accent} />
    </Tappable>
  );
}
