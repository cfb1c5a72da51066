import type { DailyProgressRow } from '../api/shapes/profile';
import { addDays } from '../core/dates';

/** How many questions were answered, and how many of them right. */
export interface Answers {
  answers: number;
  right: number;
}

/** Those of a day that the service doesn't know of yet. */
export interface LaterAnswers extends Answers {
  date: string;
}

/** The counts of a day on which nothing was answered. */
export const NO_ANSWERS = {
  totalQuestions: 0,
  newQuestions: 0,
  totalCorrect: 0,
  totalWrong: 0,
  totalUnattempted: 0,
};
const COUNTS = Object.keys(NO_ANSWERS) as (keyof typeof NO_ANSWERS)[];

/** The answered days with these; the rows stay the same without any. */
export function withLater(
  rows: DailyProgressRow[],
  { date, answers, right }: LaterAnswers,
): DailyProgressRow[] {
  if (!answers) return rows;
  // The phone may hold the rows of an earlier day only, or none.
  const all = (rows.at(-1)?.date ?? '') < date ? [...rows, { ...NO_ANSWERS, date }] : rows;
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

/**
 * The service's days up to the phone's today. What the phone knows of the latest days, today first,
 * takes the place of their rows; the day before them gets what is left, so that all answers count once.
 */
export function upToToday(
  rows: DailyProgressRow[],
  today: string,
  latest: Answers[] = [],
): DailyProgressRow[] {
  const first = addDays(today, 1 - latest.length);
  const before = rows.filter(({ date }) => date < first);
  const since = rows.slice(before.length);
  const known = latest
    .map(({ answers, right }, daysAgo) => {
      const date = addDays(today, -daysAgo);
      const row = since.find((one) => one.date === date) ?? { ...NO_ANSWERS, date };
      return {
        ...row,
        totalQuestions: answers,
        totalCorrect: right,
        totalWrong: answers - right,
      };
    })
    .reverse();
  const last = before.at(-1);
  if (!last) return known;
  const left = { ...last };
  for (const key of COUNTS) {
    const sumOf = (days: DailyProgressRow[]) => days.reduce((sum, day) => sum + (day[key] || 0), 0);
    left[key] = Math.max(0, sumOf([last, ...since]) - sumOf(known));
  }
  return [...before.slice(0, -1), left, ...known];
}
