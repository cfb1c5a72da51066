/*
 * Holds what differs between weeks, months and years, so that callers can step through any of them
 * by the same four functions. A period is known by its first day, as a day key: `startOf` finds
 * it, `after` moves it, and `between` measures the way back, which `distanceText` puts into words.
 */
import { monthAway, weeksOfMonth } from '../../../core/calendar';
import { addDays, daysBetween, formatYMD, mondayOf, weekFrom, weekText } from '../../../core/dates';

/**
 * The types below are derived from these values. A further view here also needs its rules in
 * `PERIODS`, or that record no longer compiles.
 */
export const HABIT_VIEW_MODES = [
  { value: 'week', label: 'Week' },
  { value: 'month', label: 'Month' },
  { value: 'year', label: 'Year' },
  { value: 'all', label: 'All time' },
] as const;
export type HabitView = (typeof HABIT_VIEW_MODES)[number]['value'];
/** The views that show one period at a time. */
export type PeriodKind = Exclude<HabitView, 'all'>;

interface PeriodRules {
  /** The first day of the period that contains `day`. */
  startOf: (day: string) => string;
  /** The start of the period that comes `count` periods later. */
  after: (start: string, count: number) => string;
  /** How many periods lie between two starts. */
  between: (from: string, to: string) => number;
  label: (start: string) => string;
}

/**
 * Ignores the day of the month. From 2024-05-01 to 2023-03-01 it is 12 × -1 + (3 - 5) = -14.
 */
const monthsBetween = (from: string, to: string) =>
  12 * (Number(to.slice(0, 4)) - Number(from.slice(0, 4))) +
  (Number(to.slice(5, 7)) - Number(from.slice(5, 7)));

/** "4 – 10 March 2024", "26 Feb – 3 Mar 2024" */
function weekLabel(monday: string): string {
  const days = weekFrom(monday);
  // Compares year and month, so one day in the next month is enough for the longer form.
  const isOneMonth = days.every((day) => day.startsWith(monday.slice(0, 7)));
  return weekText(days, isOneMonth ? 'longMonth' : 'long');
}

export const PERIODS: Record<PeriodKind, PeriodRules> = {
  week: {
    startOf: mondayOf,
    after: (start, count) => addDays(start, 7 * count),
    between: (from, to) => Math.round(daysBetween(from, to) / 7),
    label: weekLabel,
  },
  month: {
    // Moving by no months still leads to the first of the month, on which the other rules rely.
    startOf: (day) => monthAway(day, 0),
    after: monthAway,
    between: monthsBetween,
    label: (start) => formatYMD(start, 'month'),
  },
  year: {
    startOf: (day) => `${day.slice(0, 4)}-01-01`,
    after: (start, count) => monthAway(start, 12 * count),
    // Both are starts of years, so the months are a multiple of 12 and the result is whole.
    between: (from, to) => monthsBetween(from, to) / 12,
    label: (start) => start.slice(0, 4),
  },
};

/** "This week", "1 week(s) ago", "in 2 month(s)" */
export function distanceText(kind: PeriodKind, offset: number): string {
  if (offset === 0) return `This ${kind}`;
  return offset < 0 ? `${-offset} ${kind}(s) ago` : `in ${offset} ${kind}(s)`;
}

/**
 * The weeks of a month have null in some places; without the filter these would count as days.
 */
export const daysOfPeriod = (kind: 'week' | 'month', start: string): string[] =>
  kind === 'week'
    ? weekFrom(start)
    : weeksOfMonth(start)
        .flat()
        .filter((day) => day !== null);

export const monthsOfYear = (start: string): string[] =>
  Array.from({ length: 12 }, (_, month) => monthAway(start, month));
