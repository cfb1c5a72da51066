import type { DailyProgressRow } from '../api/shapes/profile';

/** How many questions were answered, and how many of them right. */
export interface AnswerCounts {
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

/** The service counts by UTC: on an evening in New York, its newest day is tomorrow. That counts as today. */
function countTomorrowAsToday(today: string, rows: DailyProgressRow[]): DailyProgressRow[] {
  const newest = rows.at(-1);
  if (!newest || newest.date <= today) return rows;
  const last = { ...NO_ANSWERS, ...rows.at(-2), date: today };
  for (const key of COUNTS) last[key] += newest[key] || 0;
  return [...rows.slice(0, -2), last];
}

/** The service's days up to today, by UTC. Where the phone's own counts are known, they replace them. */
export function withPhoneCounts(
  rows: DailyProgressRow[],
  phoneCounts: ReadonlyMap<string, AnswerCounts>,
  today: string,
): DailyProgressRow[] {
  const days = new Map(countTomorrowAsToday(today, rows).map((row) => [row.date, row]));
  const first = rows[0]?.date ?? '';
  for (const [date, { answers, right }] of phoneCounts) {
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
