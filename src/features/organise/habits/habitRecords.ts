import type { Habit } from '../../../api/shapes/organisers';
import { monthAway } from '../../../core/calendar';
import {
  addDays,
  daysBetween,
  daysUpTo,
  formatYMD,
  localDateKey,
  maxYMD,
} from '../../../core/dates';
import { listOf } from '../../../core/fields';
import { canBeJudged } from '../../../core/judgedPeriods';
import { percentDone, percentOf } from '../../../core/percent';
import { areInARow, isBad, tickedDays } from '../../../organisers/habits';

const DAY_KEY = /^\d{4}-\d\d-\d\d$/;

/** The local day of a day key or a timestamp; null for anything else. */
export function toHabitDay(value: unknown): string | null {
  if (typeof value !== 'string') return null;
  const text = value.trim();
  if (DAY_KEY.test(text)) return text;
  const date = new Date(text);
  return Number.isNaN(date.getTime()) ? null : localDateKey(date);
}

/** The day from which a habit counts. */
const createdDayOf = ({ createdAt }: Habit): string | null => toHabitDay(createdAt);

const daysInclusive = (from: string, to: string): number => Math.max(0, daysBetween(from, to) + 1);

/** The days between `from` and `to` on which the habit was done. */
function daysDone({ completedDates }: Habit, from: string, to: string): ReadonlySet<string> {
  const done = new Set<string>();
  for (const entry of listOf<unknown>(completedDates)) {
    const day = toHabitDay(entry);
    if (day !== null && day >= from && day <= to) done.add(day);
  }
  return done;
}

/** The last day that can be judged. */
const lastDayOf = (done: ReadonlySet<string>, today: string): string =>
  canBeJudged(today, today, done.has(today)) ? today : addDays(today, -1);

/** How many of the days since the habit was created were done. */
export function allTimeCompletion(habit: Habit, today: string) {
  const start = createdDayOf(habit);
  if (start === null) return { pct: 0, done: 0, total: 0 };
  const days = daysDone(habit, start, today);
  const total = daysInclusive(start, lastDayOf(days, today));
  return { pct: percentDone(days.size, total), done: days.size, total };
}

/** The days done in each month. `months` holds the first day of each. */
export function completionByMonth(habit: Habit, months: string[], today: string) {
  const start = createdDayOf(habit) ?? '';
  const days = daysDone(habit, start, today);
  const last = lastDayOf(days, today);
  const done = new Map<string, number>();
  for (const day of days) done.set(day.slice(0, 7), (done.get(day.slice(0, 7)) ?? 0) + 1);
  return months.map((month) => {
    const end = addDays(monthAway(month, 1), -1);
    const total = daysInclusive(maxYMD(month, start), end < last ? end : last);
    return { month, done: done.get(month.slice(0, 7)) ?? 0, total };
  });
}

/** How many days were ever done, the longest streak, and the first and last day. */
export function streakSummaryOf(habit: Habit) {
  const days = tickedDays(habit);
  let [run, streak] = [0, 0];
  days.forEach((day, at) => {
    run = at > 0 && areInARow(days[at - 1]!, day) ? run + 1 : 1;
    streak = Math.max(streak, run);
  });
  return { total: days.length, streak, first: days[0] ?? null, last: days.at(-1) ?? null };
}

/** Good habits come before bad ones, the newest of each first. */
export function sortHabits(habits: Habit[]): Habit[] {
  const madeAt = ({ createdAt }: Habit) => Date.parse(createdAt) || 0;
  return [...habits].sort((a, b) => Number(isBad(a)) - Number(isBad(b)) || madeAt(b) - madeAt(a));
}

export interface HabitDayCompletion {
  dateStr: string;
  /** The share of that day's habits that was done, in percent. Null without habits, and today until one is ticked. */
  pct: number | null;
  goodPct: number | null;
  badPct: number | null;
}

/** One entry for each of the last `days` days, the oldest first. */
export function dailyCompletionSeries(
  habits: Habit[],
  days: number,
  today: string,
): HabitDayCompletion[] {
  const span = daysUpTo(today, days);
  // Parsed once for each habit, which can have years of ticks.
  const known = habits.map((habit) => ({
    start: createdDayOf(habit),
    done: daysDone(habit, span[0]!, today),
    isBad: isBad(habit),
  }));
  return span.map((dateStr) => {
    const existing = known.filter(({ start }) => start !== null && start <= dateStr);
    const share = (group: typeof known) => {
      const done = group.filter((habit) => habit.done.has(dateStr)).length;
      const isKnown = group.length > 0 && canBeJudged(dateStr, today, done > 0);
      return isKnown ? percentOf(done, group.length) : null;
    };
    return {
      dateStr,
      pct: share(existing),
      goodPct: share(existing.filter((habit) => !habit.isBad)),
      badPct: share(existing.filter((habit) => habit.isBad)),
    };
  });
}

/** The mean of the days that have a share; null without any. */
function meanOf(series: HabitDayCompletion[]): number | null {
  const shares = series.map(({ pct }) => pct).filter((pct) => pct !== null);
  return shares.length
    ? Math.round(shares.reduce((sum, pct) => sum + pct, 0) / shares.length)
    : null;
}

/**
 * The last `days` days up to yesterday, and those up to today once it has a share. A figure takes whichever gives
 * more: today must not lower it while it runs. `series` ends today and has one day more than `days`.
 */
function lastDays(series: HabitDayCompletion[], days: number): HabitDayCompletion[][] {
  const before = series.slice(-days - 1, -1);
  return series.at(-1)?.pct == null ? [before] : [before, series.slice(-days)];
}

export function averageOf(series: HabitDayCompletion[], days: number): number | null {
  const means = lastDays(series, days)
    .map(meanOf)
    .filter((mean) => mean !== null);
  return means.length ? Math.max(...means) : null;
}

/** On how many days every habit was done. */
export const perfectDaysOf = (series: HabitDayCompletion[], days: number): number =>
  Math.max(...lastDays(series, days).map((each) => each.filter(({ pct }) => pct === 100).length));

/** "Mar 5, 2024" */
export function startText(habit: Habit): string {
  const day = createdDayOf(habit);
  return day ? formatYMD(day, 'long') : '—';
}
