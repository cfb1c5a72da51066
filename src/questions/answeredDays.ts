import type { DailyProgressRow } from '../api/shapes/profile';
import { addDays } from '../core/dates';
import { recordsOf } from '../core/fields';

/** So many days are asked for: no streak is longer. */
export const DAYS = 30;

/**
 * How many questions were answered today, and for how many days in a row, today included. The service
 * doesn't know yet of the answers that wait. `today` is the day for which it counts them now.
 */
export function answeredDays(rows: DailyProgressRow[] | undefined, today: string, waiting = 0) {
  const byDay = new Map(recordsOf(rows).map(({ date, totalQuestions }) => [date, totalQuestions]));
  const answeredOn = (daysBefore: number) =>
    (byDay.get(addDays(today, -daysBefore)) || 0) + (daysBefore === 0 ? waiting : 0);
  let streak = 0;
  while (streak < DAYS && answeredOn(streak) > 0) streak += 1;
  return { today: answeredOn(0), streak };
}
