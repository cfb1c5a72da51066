/*
 * Draws the card that tells how a plan stands: a tinted pill of text, the finished units out of
 * the total, and a progress bar. The text comes from `statusText` and the tint from the component
 * itself, both worked out from the same props. A new kind of standing therefore has to be added in
 * both places.
 */
import { Text, View } from 'react-native';
import type { PlanStats } from '../../../../syllabus/plan/planStats';
import { Bar } from '../../../../ui/Bar';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { PlanCard } from './PlanCard';

interface StatusCardProps {
  stats: PlanStats;
  isLate: boolean;
  isComplete: boolean;
}

/**
 * The first match wins, so the order of the checks sets the priority. With status 'behind', three
 * overdue items and `isLate` true, the text is "Behind by 3" and the lateness goes unmentioned.
 */
function statusText({ stats: { status, overdueItems }, isLate, isComplete }: StatusCardProps) {
  if (isComplete) return 'Plan complete 🎉';
  if (status === 'behind') return `Behind by ${overdueItems.length}`;
  if (isLate) return 'Running late';
  return status === 'ahead' ? 'Ahead of schedule' : 'On track';
}

export function StatusCard(props: StatusCardProps) {
  'use memo';
  const { stats, isLate } = props;
  const inkOf = useTintInk();
  // Also decides the bar's colour, where being behind and being late share amber; the pill tells
  // them apart with rose and amber.
  const isBehind = stats.status === 'behind';
  const tint = isBehind ? tints.rose : isLate ? tints.amber : tints.emerald;
  return (
    <PlanCard>
      <View className="flex-row items-center justify-between gap-2">
        <Text
          className="shrink rounded-full px-3 py-1 text-sm/5 font-bold"
          style={{ color: inkOf(tint), backgroundColor: withAlpha(tint, '1f') }}
        >
          {statusText(props)}
        </Text>
        <Text className="text-sm/5 font-bold text-secondary">
          {stats.doneUnits}/{stats.totalUnits}
        </Text>
      </View>
      <Bar
        percent={stats.percent}
        height={6}
        className="dark:bg-border"
        color={isBehind || isLate ? tints.amber : tints.emerald}
        aria-hidden
      />
    </PlanCard>
  );
}
