/*
 * Turns the plan and its standing into four tiles with a value, a note and a colour that signals
 * trouble. The counts and the pace come ready-made from the stats; only the days between deadline
 * and projected finish are worked out here. That number picks the note on the finish, while the
 * tile's colour follows `isLate`.
 */
import type { SyllabusPlan } from '../../../../api/shapes/study';
import { pluralize } from '../../../../core/pluralize';
import { dateWithYearIfFar, daysBetween } from '../../../../core/dates';
import { deadlineText } from '../../../../syllabus/plan/planDays';
import { quantityWord } from '../../../../syllabus/plan/planInsights';
import type { PlanStanding } from '../../../../syllabus/plan/planStanding';
import { FigureRow } from '../../../../ui/FigureRow';
import { CalendarClock, featherIcon, Flame } from '../../../../ui/icons';
import { tints, useThemeColors } from '../../../../ui/theme';

/**
 * Created once at module level, so the component type stays the same between renders and React
 * doesn't remount the icons.
 */
const CheckIcon = featherIcon('check-circle');
const TrendIcon = featherIcon('trending-up');

interface PlanTilesProps {
  /**
   * `weighting` isn't read here directly: the plan is passed whole to `quantityWord`, which names
   * the unit.
   */
  plan: Pick<SyllabusPlan, 'endDate' | 'dailyCapacity' | 'weighting'>;
  standing: Pick<PlanStanding, 'stats' | 'finishDate' | 'isLate'>;
}

/** The note on the projected finish. It never says "on pace" while the status card below says "Behind". */
function finishNote(
  { status }: PlanStanding['stats'],
  finishDate: string | null,
  daysLate: number,
) {
  // Null means there is no projection yet. This must come first, because `daysLate` is then 0 and
  // would read as being in time.
  if (!finishDate) return 'study a few days first';
  if (daysLate > 0) return `${daysLate}d late`;
  return status === 'behind' ? 'in time' : 'on pace';
}

/** Deadline, progress, required pace and projected finish. */
export function PlanTiles({ plan, standing }: PlanTilesProps) {
  'use memo';
  const { accent } = useThemeColors();
  const { stats, finishDate, isLate } = standing;
  const { today, daysToDeadline, requiredPerDay } = stats;
  // Positive if the projected finish is after the deadline: a deadline on the 10th and a finish on
  // the 13th give 3, shown as "3d late". A finish on the deadline gives 0, which isn't late.
  const daysLate = finishDate ? daysBetween(plan.endDate, finishDate) : 0;
  return (
    <FigureRow
      figures={[
        {
          icon: CalendarClock,
          label: 'Days left',
          value: deadlineText(daysToDeadline),
          note: dateWithYearIfFar(plan.endDate, today),
          tint: daysToDeadline < 7 ? tints.rose : accent,
        },
        {
          icon: CheckIcon,
          label: 'Done',
          value: `${stats.percent}%`,
          note: `${stats.doneUnits}/${stats.totalUnits}`,
          tint: tints.emerald,
        },
        {
          icon: Flame,
          label: `Needed (${quantityWord(plan)}/day)`,
          value: requiredPerDay.toFixed(1),
          note: `${pluralize(stats.remainingStudyDays, 'study day')} left`,
          tint: requiredPerDay > plan.dailyCapacity ? tints.amber : accent,
        },
        {
          icon: TrendIcon,
          label: 'Projected finish',
          value: finishDate ? dateWithYearIfFar(finishDate, today) : null,
          // No advice for users who have finished.
          note: stats.remainingUnits ? finishNote(stats, finishDate, daysLate) : undefined,
          tint: isLate ? tints.rose : tints.emerald,
        },
      ]}
    />
  );
}
