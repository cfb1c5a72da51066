/*
 * Lays out the plan's numbers as four figures with icons, units and notes. Nothing is held or
 * fetched here: the numbers come ready in the plan's stats and pace, and this code formats them.
 */
import { dateWithYearIfFar } from '../../../core/dates';
import { deadlineText } from '../../../syllabus/plan/planDays';
import { effortUnit } from '../../../syllabus/plan/planInsights';
import { FigureRow } from '../../../ui/FigureRow';
import { CalendarCheck, CalendarClock, featherIcon } from '../../../ui/icons';
import type { TodayPlan } from './todayPlan';

const Target = featherIcon('target');
const Trend = featherIcon('trending-up');

/**
 * A need of 2.5 reads "2.5" and one of 3 reads "3.0", but zero or less reads a plain "0". A pace
 * that is absent or 0 gives null as its value, and then the unit is left out as well.
 */
export function PlanFigureRow({ plan: { plan, stats, pace } }: { plan: TodayPlan }) {
  const { daysToDeadline, remainingStudyDays, requiredPerDay } = stats;
  return (
    <FigureRow
      figures={[
        {
          icon: CalendarClock,
          label: 'Deadline',
          value: deadlineText(daysToDeadline, 'd'),
          note: plan.endDate && dateWithYearIfFar(plan.endDate, stats.today),
        },
        { icon: CalendarCheck, label: 'Study days', value: remainingStudyDays },
        {
          icon: Target,
          label: 'Need/day',
          value: requiredPerDay > 0 ? requiredPerDay.toFixed(1) : '0',
          note: effortUnit(plan),
        },
        {
          icon: Trend,
          label: 'Your pace',
          value: pace ? pace.toFixed(1) : null,
          note: pace ? effortUnit(plan) : undefined,
        },
      ]}
    />
  );
}
