import type { UsageHistoryAsked } from '../../../api/shapes/home';
import { formatYMD } from '../../../core/dates';

export type Granularity = NonNullable<UsageHistoryAsked['granularity']>;

const HOUR = 3600;
const QUARTER = 900;

/** Which values of time the chart has a line for, from 0 up, in seconds; the last is its top. */
export function axisMarks(most: number): number[] {
  // Whole hours, so many that four steps will do.
  const step = most >= HOUR ? HOUR * Math.max(1, Math.ceil(most / HOUR / 4)) : QUARTER;
  const steps = Math.max(1, Math.ceil(most / step));
  return Array.from({ length: steps + 1 }, (_, index) => index * step);
}

export function axisLabel(seconds: number): string {
  if (seconds === 0) return '0';
  return seconds % HOUR ? `${Math.round(seconds / 60)}m` : `${seconds / HOUR}h`;
}

/** "Jan 26" for a month; "28/12" for a day and for the first of a week. */
export const bucketLabel = (key: string, granularity: Granularity): string =>
  formatYMD(key, granularity === 'month' ? 'shortMonthOfYear' : 'figures');
