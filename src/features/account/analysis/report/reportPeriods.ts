import type { ReportBucket, ReportPeriod } from '../../../../api/shapes/study';
import {
  addDays,
  formatYMD,
  localDateKey,
  mondayOf,
  parseYMD,
  weekFrom,
  weekText,
} from '../../../../core/dates';
import { splitSeconds } from '../../../../core/duration';
import { isOver } from '../../../../core/judgedPeriods';

// A period is identified by its kind and by any day in it, the anchor. Anchor and today are day keys.

export const PERIODS = [
  { value: 'day', label: 'Day' },
  { value: 'week', label: 'Week' },
  { value: 'month', label: 'Month' },
  { value: 'year', label: 'Year' },
] as const satisfies { value: ReportPeriod; label: string }[];

export const isDayKey = (text: unknown): text is string =>
  typeof text === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(text);

export function stepAnchor(anchor: string, period: ReportPeriod, steps: number): string {
  const date = parseYMD(anchor);
  switch (period) {
    case 'day':
      return addDays(anchor, steps);
    case 'week':
      return addDays(anchor, 7 * steps);
    case 'month':
      // The month's first day: a shorter month may lack the current one.
      date.setMonth(date.getMonth() + steps, 1);
      break;
    case 'year':
      date.setFullYear(date.getFullYear() + steps);
  }
  return localDateKey(date);
}

export function periodLabel(anchor: string, period: ReportPeriod, today = localDateKey()): string {
  switch (period) {
    case 'day':
      if (anchor === today) return 'Today';
      return anchor === addDays(today, -1) ? 'Yesterday' : formatYMD(anchor, 'weekdayAndLong');
    case 'week':
      return weekText(weekFrom(mondayOf(anchor)));
    case 'month':
      return formatYMD(anchor, 'month');
    case 'year':
      return anchor.slice(0, 4);
  }
}

type BucketKey = ReportBucket['key'];

const hourLabel = (hour: number) => `${hour % 12 || 12} ${hour < 12 ? 'AM' : 'PM'}`;

export function bucketLabel(key: BucketKey, period: ReportPeriod): string {
  const text = String(key);
  switch (period) {
    case 'day':
      return `${hourLabel(Number(key))} – ${hourLabel((Number(key) + 1) % 24)}`;
    case 'year':
      return formatYMD(text, 'shortMonthAndYear');
    default:
      return formatYMD(text, 'weekdayAndDate');
  }
}

/** The label on a chart's axis. */
export function bucketShortLabel(key: BucketKey, period: ReportPeriod): string {
  const text = String(key);
  switch (period) {
    case 'day':
      return `${Number(key) % 12 || 12}${Number(key) < 12 ? 'A' : 'P'}`;
    case 'week':
      return formatYMD(text, 'weekday');
    case 'month':
      return String(Number(text.slice(8)));
    case 'year':
      return formatYMD(text, 'shortMonth');
  }
}

/** The period as `core/judgedPeriods` takes it. */
export function periodKey(anchor: string, period: ReportPeriod): string {
  switch (period) {
    case 'day':
      return anchor;
    case 'week':
      return addDays(mondayOf(anchor), 6);
    case 'month':
      return anchor.slice(0, 7);
    case 'year':
      return anchor.slice(0, 4);
  }
}

/** Whether this is the current period or a later one. No later period can be opened. */
export const isLatestPeriod = (
  anchor: string,
  period: ReportPeriod,
  today = localDateKey(),
): boolean => !isOver(periodKey(anchor, period), today);

/** "1h 5m", "3m 7s", "45s". */
export function formatReportDuration(seconds: number | undefined): string {
  const { hours, minutes, rest } = splitSeconds(seconds ?? 0);
  if (hours) return `${hours}h ${minutes}m`;
  return minutes ? `${minutes}m ${rest}s` : `${rest}s`;
}

/** The names of what one bar stands for, and of the previous period. */
export const periodWords = {
  day: { unit: 'hour', last: 'yesterday' },
  week: { unit: 'day', last: 'last week' },
  month: { unit: 'day', last: 'last month' },
  year: { unit: 'month', last: 'last year' },
} as const;
