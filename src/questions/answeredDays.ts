import type { DailyProgressRow } from '../api/shapes/profile';
import { addDays } from '../core/dates';
import { recordsOf } from '../core/fields';

/** The answers of a day that the service doesn't know of yet. */
export interface LaterAnswers {
  date: string;
  answers: number;
  right: number;
}

/** The answered days with these; the rows stay the same without any. */
export function withLater(
  rows: DailyProgressRow[],
  { date, answers, right }: LaterAnswers,
): DailyProgressRow[] {
  if (!answers) return rows;
  const day = { date, totalQuestions: 0, totalCorrect: 0, totalWrong: 0 };
  // The phone may hold the rows of an earlier day only, or none.
  const all = (rows.at(-1)?.date ?? '') < date ? [...rows, day as DailyProgressRow] : rows;
  return all.map((row) =>
    row.date === date
      ? {
          ...row,
          totalQuestions: (row.totalQuestions || 0) + answers,
          totalCorrect: (row.totalCorrect || 0) + right,
          totalWrong: (row.totalWrong || 0) + answers - right,
        }
      : row,
  );
}

/** So many days are asked for: no streak is longer. */
export const DAYS = 30;

/**
 * How many questions were answered today, and for how many days in a row, today included.
 * `today` is the day for which the service counts them now.
 */
export function answeredDays(rows: DailyProgressRow[] | undefined, today: string) {
  const byDay = new Map(recordsOf(rows).map(({ date, totalQuestions }) => [date, totalQuestions]));
  const answeredOn = (daysBefore: number) => byDay.get(addDays(today, -daysBefore)) || 0;
  let streak = 0;
  while (streak < DAYS && answeredOn(streak) > 0) streak += 1;
  return { today: answeredOn(0), streak };
}
