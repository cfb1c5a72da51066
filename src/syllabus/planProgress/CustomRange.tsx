/*
 * Lets the user set both ends of the shown range by steppers. The dates are derived anew from the
 * choice on each render and kept within the plan, and each stepper is bounded by the other's date,
 * so the range can't turn around.
 */
import { View } from 'react-native';
import { TextButton } from '../../ui/TextButton';
import { useTintInk } from '../../ui/theme';
import type { Choice } from './choice';
import { DateStepper } from './DateStepper';
import type { PlanMeasurement } from './planProgress';
import { colors } from './progressValues';
import { clampDay } from './shownRange';

interface CustomRangeProps {
  progress: PlanMeasurement;
  choice: Choice;
  /**
   * A step passes one date and the reset both, so the receiver must merge them into the choice
   * instead of replacing it.
   */
  onChange: (dates: { from?: string; to?: string }) => void;
}

export function CustomRange({ progress, choice, onChange }: CustomRangeProps) {
  const inkOf = useTintInk();
  const { planFrom, planTo, overrunDays } = progress.range;
  // A plan past its deadline can be shown up to today, any other up to its own end.
  const last = overrunDays > 0 ? progress.today : planTo;
  // The plan's dates may have changed since the range was chosen.
  const from = clampDay(choice.from || planFrom, planFrom, last);
  // Bounded below by the `from` just computed, so that order matters. If a plan runs from the 1st
  // to the 10th and the choice holds from the 8th to the 5th, `to` becomes the 8th and one day is
  // shown.
  const to = clampDay(choice.to || planTo, from, last);
  return (
    <View>
      <DateStepper
        label="From"
        value={from}
        lowest={planFrom}
        highest={to}
        onChange={(day) => onChange({ from: day })}
      />
      <DateStepper
        label="To"
        value={to}
        lowest={from}
        highest={last}
        onChange={(day) => onChange({ to: day })}
      />
      <TextButton
        label="Reset to plan dates"
        tint={inkOf(colors.plan)}
        className="self-start"
        onPress={() => onChange({ from: planFrom, to: planTo })}
      />
    </View>
  );
}
