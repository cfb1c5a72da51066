import type { Habit } from '../api/shapes/organisers';
import { daysBetween } from '../core/dates';
import { listOf, textsOf } from '../core/fields';

type Ticked = Pick<Habit, 'completedDates'>;

/** A ticked bad habit was resisted that day, so it counts as done, like a good one. */
export const isBad = ({ habitType }: Pick<Habit, 'habitType'>): boolean => habitType === 'bad';

export const isTickedOn = (day: string, { completedDates }: Ticked): boolean =>
  listOf(completedDates).includes(day);

/** The days on which a habit was ticked, each once, the earliest first. */
export const tickedDays = ({ completedDates }: Ticked): string[] =>
  [...new Set(textsOf(completedDates))].filter(Boolean).sort();

/** Whether the second day follows the first. */
export const areInARow = (day: string, next: string): boolean =>
  daysBetween(day.slice(0, 10), next.slice(0, 10)) === 1;

/** The number of days in a row up to the last tick; 0 once a whole day has passed without one. */
export function currentStreakOf(habit: Ticked, today: string): number {
  const days = tickedDays(habit).reverse();
  if (!days.length || daysBetween(days[0]!.slice(0, 10), today) > 1) return 0;
  const gap = days.findIndex((day, at) => at > 0 && !areInARow(day, days[at - 1]!));
  return gap < 0 ? days.length : gap;
}
