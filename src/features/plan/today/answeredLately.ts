import type { DailyProgressRow } from '../../../api/shapes/profile';
import { daysBetween, daysUpTo, formatYMD } from '../../../core/dates';
import { recordsOf } from '../../../core/fields';
import { canBeJudged } from '../../../core/judgedPeriods';
import { percentOf } from '../../../core/percent';

export interface AnsweredDay {
  date: string;
  answered: number;
  correct: number;
}

/** The latest days up to the last row, the oldest first. A day without a row had no answers. */
export function latestDays(rows: DailyProgressRow[] | undefined, maxDays: number): AnsweredDay[] {
  const byDay = new Map(recordsOf(rows).map((row) => [row.date, row]));
  const dates = [...byDay.keys()];
  const last = dates.at(-1);
  if (!last) return [];
  const count = Math.min(maxDays, daysBetween(dates[0]!, last) + 1);
  return daysUpTo(last, count).map((date) => {
    const { totalQuestions = 0, totalCorrect = 0 } = byDay.get(date) ?? {};
    return { date, answered: totalQuestions, correct: totalCorrect };
  });
}

/** The last `count` days that can be judged. */
export const latestJudgedDays = (
  rows: DailyProgressRow[] | undefined,
  count: number,
  today: string,
): AnsweredDay[] =>
  latestDays(rows, count + 1)
    .filter(({ date, answered }) => canBeJudged(date, today, answered > 0))
    .slice(-count);

/** How many days had answers, and the longest run of them. */
export function activityOf(days: AnsweredDay[]) {
  let [active, run, bestRun] = [0, 0, 0];
  for (const { answered } of days) {
    run = answered > 0 ? run + 1 : 0;
    if (run) active += 1;
    bestRun = Math.max(bestRun, run);
  }
  return { active, bestRun, share: percentOf(active, days.length) };
}

/** The chart as a text for screen readers. */
export const daysInWords = (days: AnsweredDay[]): string =>
  days
    .map(({ date, answered, correct }) => {
      const day = formatYMD(date, 'weekday');
      return answered ? `${day} ${answered} answered, ${correct} correct` : `${day} none`;
    })
    .join('; ');
