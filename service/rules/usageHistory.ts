import type { UsageHistoryAsked } from '../../src/api/shapes/home';
import { addDays, mondayOf } from '../days';
import { sumOf } from '../figures';
import type { Usage } from './usage';

type Granularity = NonNullable<UsageHistoryAsked['granularity']>;

/** How many buckets are shown when no range is asked for, and at most. */
const SHOWN = { day: 30, week: 26, month: 12 };
const MOST = 1000;

const firstDayOf = {
  day: (day: string) => day,
  week: mondayOf,
  month: (day: string) => `${day.slice(0, 7)}-01`,
};

/** Time in the app by day, week or month, the oldest first, days without use included. */
export function usageHistory(
  { days }: Usage,
  today: string,
  granularity: Granularity,
  { from = '', to = today }: Pick<UsageHistoryAsked, 'from' | 'to'>,
) {
  const buckets: { key: string; seconds: number; from: string; to: string }[] = [];
  const length = from ? MOST : SHOWN[granularity];
  let end = to;
  while (end >= from && buckets.length < length) {
    const first = firstDayOf[granularity](end);
    const within = Object.entries(days).filter(([date]) => date >= first && date <= end);
    const seconds = sumOf(within, ([, day]) => day.seconds);
    const key = granularity === 'month' ? first.slice(0, 7) : first;
    buckets.unshift({ key, seconds, from: first, to: end });
    end = addDays(first, -1);
  }
  const best = buckets.reduce<(typeof buckets)[number] | undefined>(
    (most, bucket) => (bucket.seconds > (most?.seconds ?? 0) ? bucket : most),
    undefined,
  );
  return {
    series: buckets.map(({ key, seconds }) => ({ key, seconds })),
    totals: { ...(best && { best }) },
  };
}
