import type { DailyProgressRow } from '../../../api/shapes/profile';
import { monthAway } from '../../../core/calendar';
import { addDays, parseYMD } from '../../../core/dates';
import { recordsOf, textOf } from '../../../core/fields';
import { FIGURES } from '../../../core/figures';

/** What was answered on a day or in a month, whose key is its date: YYYY-MM-DD or YYYY-MM. */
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

/** A count that the service left out is 0. */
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

/** The months up to that of a day, the oldest first. */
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

/** A row for each key. */
export function fillBucketsFromKeys(keys: readonly string[], rows: readonly ActivityRow[]) {
  const byDate = new Map(rows.map((row) => [row.date, row]));
  return keys.map((key) => byDate.get(key) ?? emptyRow(key));
}

/** Without the months before the first activity; the last one always stays. */
export function trimLeadingQuietMonths(months: ActivityRow[]): ActivityRow[] {
  const first = months.findIndex(
    ({ totalQuestions, totalCorrect, totalWrong }) =>
      totalQuestions + totalCorrect + totalWrong > 0,
  );
  return months.slice(first);
}

export const LONGEST_STREAK = 400;

/** How many days in a row have questions: a today that is still open doesn't end them. */
export function streakEndingToday(rows: readonly ActivityRow[], today: string): number {
  const active = new Set(rows.flatMap((row) => (row.totalQuestions > 0 ? [row.date] : [])));
  let streak = 0;
  for (
    let day = active.has(today) ? today : addDays(today, -1);
    streak < LONGEST_STREAK && active.has(day);
    day = addDays(day, -1)
  ) {
    streak += 1;
  }
  return streak;
}

// Phones take long to look up their language and to write a date, and ten years have many months.
const formatOfMonth = (options: Intl.DateTimeFormatOptions) => {
  const format = new Intl.DateTimeFormat(undefined, { ...options, ...FIGURES });
  const texts = new Map<string, string>();
  return (month: string): string => {
    const date = parseYMD(month);
    if (Number.isNaN(date.getTime())) return month;
    const text = texts.get(month) ?? format.format(date);
    texts.set(month, text);
    return text;
  };
};

/** "Dec 26" */
export const monthBucketLabel = formatOfMonth({ month: 'short', year: '2-digit' });
/** "Dec 2026" */
export const monthBucketLongLabel = formatOfMonth({ month: 'short', year: 'numeric' });

const monthName = formatOfMonth({ month: 'short' });
const yearNumber = formatOfMonth({ year: 'numeric' });

export const monthAxisParts = (month: string) => ({
  month: monthName(month),
  year: yearNumber(month),
});
