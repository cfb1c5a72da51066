import type { DailyProgressRow } from '../../api/shapes/profile';
import { recordsOf } from '../../core/fields';

/** So many days are asked for: no streak is longer. */
export const DAYS = 30;

/** The service counts by days in UTC, which in India begin at half past five in the morning. */
function utcDay(now: number, daysBefore: number): string {
  const moment = new Date(now);
  moment.setDate(moment.getDate() - daysBefore);
  return moment.toISOString().slice(0, 10);
}

/**
 * How many questions were answered today, and for how many days in a row, today included. The service
 * doesn't know yet of the answers that wait.
 */
export function answeredDays(rows: DailyProgressRow[] | undefined, now: number, waiting = 0) {
  const byDay = new Map(recordsOf(rows).map(({ date, totalQuestions }) => [date, totalQuestions]));
  const answeredOn = (daysBefore: number) =>
    (byDay.get(utcDay(now, daysBefore)) || 0) + (daysBefore === 0 ? waiting : 0);
  let streak = 0;
  while (streak < DAYS && answeredOn(streak) > 0) streak += 1;
  return { today: answeredOn(0), streak };
}
