import type { DailyProgressRow } from '../api/shapes/profile';

/** How many questions were answered, and how many of them right. */
export interface Answers {
  answers: number;
  right: number;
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

/** On an evening in New York the service has begun tomorrow: what it counts there is today's. */
function endingOn(today: string, rows: DailyProgressRow[]): DailyProgressRow[] {
  const ahead = rows.at(-1);
  if (!ahead || ahead.date <= today) return rows;
  const last = { ...NO_ANSWERS, ...rows.at(-2), date: today };
  for (const key of COUNTS) last[key] += ahead[key] || 0;
  return [...rows.slice(0, -2), last];
}

/**
 * The service's days up to today. They go by UTC: what is known of a day by the phone's calendar takes
 * the place of its answers, on every day that was asked for.
 */
export function onPhonesDays(
  rows: DailyProgressRow[],
  known: ReadonlyMap<string, Answers>,
  today: string,
): DailyProgressRow[] {
  const days = new Map(endingOn(today, rows).map((row) => [row.date, row]));
  const first = rows[0]?.date ?? '';
  for (const [date, { answers, right }] of known) {
    if (date < first) continue;
    days.set(date, {
      ...NO_ANSWERS,
      ...days.get(date),
      date,
      totalQuestions: answers,
      totalCorrect: right,
      totalWrong: answers - right,
    });
  }
  return [...days.values()].sort((a, b) => (a.date < b.date ? -1 : 1));
}
