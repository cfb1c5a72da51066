import type { DailyProgressRow } from '../api/shapes/profile';
import { addDays } from '../core/dates';
import type { AnsweredToday } from './answeredToday';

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

const NO_ANSWERS = {
  totalQuestions: 0,
  newQuestions: 0,
  totalCorrect: 0,
  totalWrong: 0,
  totalUnattempted: 0,
};

const COUNTS = Object.keys(NO_ANSWERS) as (keyof typeof NO_ANSWERS)[];

const dayWith = (date: string, { answers, right }: { answers: number; right: number }) => ({
  ...NO_ANSWERS,
  date,
  totalQuestions: answers,
  totalCorrect: right,
  totalWrong: answers - right,
});

/**
 * The service's days up to the phone's today. In the evening, west of Greenwich, the service has begun
 * tomorrow: that is today's. What the phone knows of today and yesterday takes the place of their rows.
 */
export function upToToday(
  rows: DailyProgressRow[],
  today: string,
  known: AnsweredToday | null = null,
): DailyProgressRow[] {
  const before = rows.filter(({ date }) => date < today);
  if (known) {
    const yesterday = addDays(today, -1);
    const days = known.yesterday
      ? [...before.filter(({ date }) => date < yesterday), dayWith(yesterday, known.yesterday)]
      : before;
    return [...days, dayWith(today, known)];
  }
  const since = rows.slice(before.length);
  if (since.length < 2) return rows;
  const day = { ...NO_ANSWERS, date: today };
  for (const row of since) {
    for (const key of COUNTS) {
      day[key] += row[key] || 0;
    }
  }
  return [...before, day];
}
