import type { Habit } from '../../../api/shapes/organisers';
import { daysBetween, daysUpTo, formatYMD, localDateKey } from '../../../core/dates';
import { listOf } from '../../../core/fields';
import { percentOf } from '../../../core/percent';
import { areInARow, tickedDays } from '../../../organisers/habits';

// A ticked bad habit was resisted that day: it counts as done, as a good one does.

export const isBad = ({ habitType }: Pick<Habit, 'habitType'>): boolean => habitType === 'bad';

const DAY_KEY = /^\d{4}-\d\d-\d\d$/;

/** The local day of what is a day key or a moment; null for anything else. */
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

/** Of the days from one to another, those on which it was done. */
function daysDone({ completedDates }: Habit, from: string, to: string): ReadonlySet<string> {
  const done = new Set<string>();
  for (const entry of listOf<unknown>(completedDates)) {
    const day = toHabitDay(entry);
    if (day !== null && day >= from && day <= to) done.add(day);
  }
  return done;
}

/** Of the days since a habit was made, today included: how many were done. */
export function allTimeCompletion(habit: Habit, today: string) {
  const start = createdDayOf(habit);
  if (start === null) return { pct: 0, done: 0, total: 0 };
  const total = daysInclusive(start, today);
  const done = daysDone(habit, start, today).size;
  return { pct: percentOf(done, total), done, total };
}

/** The whole history of a habit: its days, and the longest run of them. */
export function streakSummaryOf(habit: Habit) {
  const days = tickedDays(habit);
  let [run, streak] = [0, 0];
  days.forEach((day, at) => {
    run = at > 0 && areInARow(days[at - 1]!, day) ? run + 1 : 1;
    streak = Math.max(streak, run);
  });
  return { total: days.length, streak, first: days[0] ?? null, last: days.at(-1) ?? null };
}

/** The good before the bad; the newest of each first. */
export function sortHabits(habits: Habit[]): Habit[] {
  const madeAt = ({ createdAt }: Habit) => Date.parse(createdAt) || 0;
  return [...habits].sort((a, b) => Number(isBad(a)) - Number(isBad(b)) || madeAt(b) - madeAt(a));
}

export interface HabitDayCompletion {
  dateStr: string;
  /** Of the habits there were by then; null when there were none. */
  pct: number | null;
  goodPct: number | null;
  badPct: number | null;
}

/** The last days up to today, the earliest first. */
export function dailyCompletionSeries(
  habits: Habit[],
  days: number,
  today: string,
): HabitDayCompletion[] {
  const span = daysUpTo(today, days);
  // Read once a habit: there can be years of ticks.
  const known = habits.map((habit) => ({
    start: createdDayOf(habit),
    done: daysDone(habit, span[0]!, today),
    isBad: isBad(habit),
  }));
  return span.map((dateStr) => {
    const existing = known.filter(({ start }) => start !== null && start <= dateStr);
    const share = (group: typeof known) =>
      group.length
        ? percentOf(group.filter(({ done }) => done.has(dateStr)).length, group.length)
        : null;
    return {
      dateStr,
      pct: share(existing),
      goodPct: share(existing.filter((habit) => !habit.isBad)),
      badPct: share(existing.filter((habit) => habit.isBad)),
    };
  });
}

/** The mean of the days that have a share; null without any. */
export function averageOf(series: HabitDayCompletion[]): number | null {
  const shares = series.map(({ pct }) => pct).filter((pct) => pct !== null);
  return shares.length
    ? Math.round(shares.reduce((sum, pct) => sum + pct, 0) / shares.length)
    : null;
}

/** "Mar 5, 2024" */
export function startText(habit: Habit): string {
  const day = createdDayOf(habit);
  return day ? formatYMD(day, 'long') : '—';
}
