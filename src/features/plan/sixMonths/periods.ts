import { clampBetween } from '../../../core/clampBetween';

interface Period {
  key: string;
  label: string;
  /** The start and end of the period that contains `now`. */
  around: (now: number) => [start: number, end: number];
}

const startOfDay = (date: Date, days = 0) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days).getTime();

/** Periods of `ms` milliseconds; `clear` moves a date back to the start of its period. */
const fixed = (ms: number, clear: (date: Date) => void) => (now: number) => {
  const date = new Date(now);
  clear(date);
  return [date.getTime(), date.getTime() + ms] as [number, number];
};

/** Periods of `count` calendar months, from January on. */
const months = (count: number) => (now: number) => {
  const date = new Date(now);
  const first = count * Math.floor(date.getMonth() / count);
  const startOf = (month: number) => new Date(date.getFullYear(), month, 1).getTime();
  return [startOf(first), startOf(first + count)] as [number, number];
};

/** By the phone's calendar; weeks begin on Monday. */
export const CALENDAR_PERIODS: Period[] = [
  { key: 'minute', label: 'Minute', around: fixed(60_000, (date) => date.setSeconds(0, 0)) },
  { key: 'hour', label: 'Hour', around: fixed(3_600_000, (date) => date.setMinutes(0, 0, 0)) },
  {
    key: 'day',
    label: 'Day',
    around: (now) => [startOfDay(new Date(now)), startOfDay(new Date(now), 1)],
  },
  {
    key: 'week',
    label: 'Week',
    around(now) {
      const date = new Date(now);
      const sinceMonday = (date.getDay() + 6) % 7;
      return [startOfDay(date, -sinceMonday), startOfDay(date, 7 - sinceMonday)];
    },
  },
  { key: 'month', label: 'Month', around: months(1) },
  { key: 'quarter', label: 'Quarter', around: months(3) },
  { key: 'year', label: 'Year', around: months(12) },
];

/** The number of decimals at which a percentage of the span changes every second; six at most. */
export function percentPrecision(lengthMs: number): number {
  return lengthMs > 0 ? clampBetween(Math.ceil(Math.log10(lengthMs / 100_000)), 0, 6) : 0;
}

export function elapsedShare([start, end]: readonly [number, number], now: number): number {
  return end > start ? clampBetween((now - start) / (end - start), 0, 1) : 0;
}

export const elapsedPercent = (ends: readonly [number, number], now: number): string =>
  `${(100 * elapsedShare(ends, now)).toFixed(percentPrecision(ends[1] - ends[0]))}%`;
