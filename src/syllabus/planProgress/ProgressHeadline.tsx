/*
 * Sets a sentence about the user's progress beside a badge whose text and colour both follow from
 * the same status.
 */
import { Text, View } from 'react-native';
import { useTintInk, withAlpha } from '../../ui/theme';
import { planProgressHeadline } from './planProgressHeadline';
import type { PlanMeasurement } from './planProgress';
import { statusColors } from './progressValues';

/** Says how the user stands with the plan: a sentence, and a short badge. */
export function ProgressHeadline({ progress }: { progress: PlanMeasurement }) {
  const inkOf = useTintInk();
  const { status, topics } = progress;
  const color = statusColors[status];
  // The status picks the text, not the sign of the delta. A topic is missing when the delta is
  // negative, so -3 with the status `behind` reads "3 behind"; the minus sign would say it twice.
  const badge = {
    behind: `${Math.abs(topics.delta)} behind`,
    ahead: `${topics.delta} ahead`,
    'on-track': 'On plan',
  }[status];
  return (
    <View className="flex-row items-start justify-between gap-3">
      <Text className="shrink text-sm/6 text-text">{planProgressHeadline(progress)}</Text>
      <View
        className="rounded-full border px-2.5 py-0.5"
        style={{ borderColor: color, backgroundColor: withAlpha(color, '1a') }}
      >
        <Text className="text-xs/5 font-bold" style={{ color: inkOf(color) }}>
          {badge}
        </Text>
      </View>
    </View>
  );
}
