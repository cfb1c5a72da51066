import type { SyllabusPlan } from '../../api/shapes/study';
import { daysBetween } from '../../core/dates';

type Span = Pick<SyllabusPlan, 'startDate' | 'endDate'>;

/** The number of calendar days from the start to the deadline, both included. */
export const planLength = ({ startDate, endDate }: Span): number =>
  daysBetween(startDate, endDate) + 1;

/** The number of a date within the plan, counted from 1; null before its start and after its deadline. */
export const planDayOf = ({ startDate, endDate }: Span, date: string): number | null =>
  date >= startDate && date <= endDate ? daysBetween(startDate, date) + 1 : null;

/** "7", or with its unit "7d"; "Today" on the last day, and "Passed" after it. */
export function deadlineText(daysToDeadline: number, unit = ''): string {
  if (daysToDeadline > 0) return `${daysToDeadline}${unit}`;
  return daysToDeadline === 0 ? 'Today' : 'Passed';
}

/** "Day 22 of 31"; null while the plan doesn't run. */
export function planDayText(plan: Span, today: string): string | null {
  const number = planDayOf(plan, today);
  return number === null ? null : `Day ${number} of ${planLength(plan)}`;
}
