import type { UsageHistoryAsked } from '../../../api/shapes/home';
import { formatYMD } from '../../../core/dates';

export type Granularity = NonNullable<UsageHistoryAsked['granularity']>;

const HOUR = 3600;
const QUARTER = 900;

/** The times at which the chart has a line, in seconds: 0 first, its top last. */
export function axisMarks(longest: number): number[] {
  // At most four steps: of whole hours, or of a quarter of an hour.
  const step = longest >= HOUR ? HOUR * Math.max(1, Math.ceil(longest / HOUR / 4)) : QUARTER;
  const steps = Math.max(1, Math.ceil(longest / step));
  return Array.from({ length: steps + 1 }, (_, index) => index * step);
}

export function axisLabel(seconds: number): string {
  if (seconds === 0) return '0';
  return seconds % HOUR ? `${Math.round(seconds / 60)}m` : `${seconds / HOUR}h`;
}

/** "Jan 26" for a month; "28/12" for a day and for the first of a week. */
export const bucketLabel = (key: string, granularity: Granularity): string =>
  formatYMD(key, granularity === 'month' ? 'shortMonthOfYear' : 'figures');
