import { Text, useWindowDimensions, View } from 'react-native';
import { formatYMD } from '../../../core/dates';
import type { TodayPlan } from './todayPlan';

/** What a tile takes of the screen's width. */
const TILE_WIDTH = 78;

/** Four figures side by side; two in a line where large letters leave no room for all. */
export function PlanFigures({ plan: { plan, stats, pace } }: { plan: TodayPlan }) {
  const { width, fontScale } = useWindowDimensions();
  const inLine = width >= 4 * TILE_WIDTH * fontScale ? 4 : 2;
  const { daysToDeadline, remainingStudyDays, requiredPerDay } = stats;
  const deadline =
    daysToDeadline > 0 ? `${daysToDeadline}d` : daysToDeadline === 0 ? 'Today' : 'Passed';
  const tiles = [
    { label: 'Deadline', value: deadline, detail: plan.endDate && formatYMD(plan.endDate) },
    { label: 'Study days', value: String(remainingStudyDays) },
    { label: 'Need/day', value: requiredPerDay > 0 ? requiredPerDay.toFixed(1) : '0' },
    { label: 'Your pace', value: pace ? pace.toFixed(1) : '—' },
  ];
  return (
    <View className="flex-row flex-wrap gap-1.5">
      {tiles.map(({ label, value, detail }) => (
        <View
          key={label}
          accessible
          className="grow items-center rounded-xl bg-neutral-100 px-0.5 py-1.5 dark:bg-neutral-900"
          // The gaps need the rest.
          style={{ flexBasis: `${90 / inLine}%` }}
        >
          <Text className="text-center text-[10px]/4 text-neutral-600 dark:text-neutral-400">
            {label}
          </Text>
          <Text numberOfLines={1} className="text-sm/5 font-extrabold text-text-strong">
            {value}
          </Text>
          {detail ? (
            <Text className="text-center text-[10px]/4 text-neutral-600 dark:text-neutral-400">
              {detail}
            </Text>
          ) : null}
        </View>
      ))}
    </View>
  );
}
