/*
 * Shows the same kind of plan numbers as a plain row of label, value and note, without icons or
 * units, formatting what stats and pace already contain.
 */
import { formatYMD } from '../../../core/dates';
import { FigureRow } from '../../../ui/FigureRow';
import type { TodayPlan } from './todayPlan';

export function PlanFigures({ plan: { plan, stats, pace } }: { plan: TodayPlan }) {
  const { daysToDeadline, remainingStudyDays, requiredPerDay } = stats;
  // 3 gives "3d", 0 gives "Today" and -1 gives "Passed".
  const deadline =
    daysToDeadline > 0 ? `${daysToDeadline}d` : daysToDeadline === 0 ? 'Today' : 'Passed';
  return (
    <FigureRow
      figures={[
        { label: 'Deadline', value: deadline, note: plan.endDate && formatYMD(plan.endDate) },
        { label: 'Study days', value: remainingStudyDays },
        { label: 'Need/day', value: requiredPerDay > 0 ? requiredPerDay.toFixed(1) : '0' },
        { label: 'Your pace', value: pace ? pace.toFixed(1) : null },
      ]}
    />
  );
}
