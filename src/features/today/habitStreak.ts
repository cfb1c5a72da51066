import { daysBetween } from '../../core/dates';
import { textsOf } from '../../core/fields';

/** The days in a row up to the last tick; none once a whole day went by without one. */
export function habitStreak(completedDates: string[] | undefined, today: string): number {
  const days = [...new Set(textsOf(completedDates))].filter(Boolean).sort().reverse();
  if (!days.length || daysBetween(days[0]!, today) > 1) return 0;
  const gap = days.findIndex((day, at) => at > 0 && daysBetween(day, days[at - 1]!) !== 1);
  return gap < 0 ? days.length : gap;
}
