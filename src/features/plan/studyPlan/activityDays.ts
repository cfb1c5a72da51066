import type { DailyProgressRow } from '../../../api/shapes/profile';
import { monthAway } from '../../../core/calendar';
import { addDays, formatYMD } from '../../../core/dates';
import { recordsOf, textOf } from '../../../core/fields';

/** The answer counts of a day or a month. `date` is YYYY-MM-DD or YYYY-MM. */
export type ActivityRow = Pick<
  DailyProgressRow,
  'date' | 'totalQuestions' | 'totalCorrect' | 'totalWrong'
>;

const emptyRow = (date: string): ActivityRow => ({
  date,
  totalQuestions: 0,
  totalCorrect: 0,
  totalWrong: 0,
});

/** Missing counts become 0. */
export const readRows = (rows: DailyProgressRow[] | undefined): ActivityRow[] =>
  recordsOf(rows).map((row) => ({
    date: textOf(row.date),
    totalQuestions: Number(row.totalQuestions) || 0,
    totalCorrect: Number(row.totalCorrect) || 0,
    totalWrong: Number(row.totalWrong) || 0,
  }));

type Counted = readonly Pick<ActivityRow, 'totalQuestions'>[];

export const sumQuestionsForRows = (rows: Counted): number =>
  rows.reduce((sum, { totalQuestions }) => sum + totalQuestions, 0);

export const countActiveDays = (rows: Counted): number =>
  rows.filter(({ totalQuestions }) => totalQuestions > 0).length;

/** The last `count` months up to that of `day`, the oldest first. */
export const getLastNCalendarMonthKeys = (count: number, day: string): string[] =>
  Array.from({ length: count }, (_, month) => monthAway(day, month + 1 - count).slice(0, 7));

/** Only months that have a row, the oldest first. */
export function aggregateDailyRowsByMonth(rows: readonly ActivityRow[]): ActivityRow[] {
  const months = new Map<string, ActivityRow>();
  for (const row of rows) {
    const key = row.date.slice(0, 7);
    if (key.length < 7) continue;
    const month = months.get(key) ?? emptyRow(key);
    month.totalQuestions += row.totalQuestions;
    month.totalCorrect += row.totalCorrect;
    month.totalWrong += row.totalWrong;
    months.set(key, month);
  }
  return [...months.values()].sort((a, b) => (a.date < b.date ? -1 : 1));
}

/** One row per key; missing rows are filled with zeros. */
export function fillBucketsFromKeys(keys: readonly string[], rows: readonly ActivityRow[]) {
  const byDate = new Map(rows.map((row) => [row.date, row]));
  return keys.map((key) => byDate.get(key) ?? emptyRow(key));
}

/** Drops the months before the first activity; at least the last month stays. */
export function trimLeadingQuietMonths(months: ActivityRow[]): ActivityRow[] {
  const first = months.findIndex(
    ({ totalQuestions, totalCorrect, totalWrong }) =>
      totalQuestions + totalCorrect + totalWrong > 0,
  );
  return months.slice(first);
}

export const MAX_COUNTED_STREAK = 400;

/** The number of days in a row with answers. A today without any doesn't end the streak yet. */
export function streakEndingToday(rows: readonly ActivityRow[], today: string): number {
  const active = new Set(rows.flatMap((row) => (row.totalQuestions > 0 ? [row.date] : [])));
  let streak = 0;
  for (
    let day = active.has(today) ? today : addDays(today, -1);
    streak < MAX_COUNTED_STREAK && active.has(day);
    day = addDays(day, -1)
  ) {
    streak += 1;
  }
  return streak;
}

// Cached: formatting a date is slow on phones, and ten years have many months.
const formatOfMonth = (form: Parameters<typeof formatYMD>[1]) => {
  const texts = new Map<string, string>();
  return (month: string): string => {
    const text = texts.get(month) ?? formatYMD(month, form);
    texts.set(month, text);
    return text;
  };
};

/** "Dec 26" */
export const monthBucketLabel = formatOfMonth('shortMonthOfYear');
/** "Dec 2026" */
export const monthBucketLongLabel = formatOfMonth('shortMonthAndYear');

const monthName = formatOfMonth('shortMonth');
const yearNumber = formatOfMonth('year');

export const monthAxisParts = (month: string) => ({
  month: monthName(month),
  year: yearNumber(month),
});
