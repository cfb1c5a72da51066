import type { ReportPeriod } from '../../src/api/shapes/study';
import { HOUR_MS, addDays, addMonths, mondayOf, startOf } from '../days';

interface Bucket {
  /** The hour of a day, else a day or a month. */
  key: number | string;
  start: number;
}

/** A day, week, month or year of somebody's local calendar, cut into its hours, days or months. */
export interface Period {
  start: number;
  end: number;
  firstDay: string;
  /** Not part of it. */
  endDay: string;
  buckets: Bucket[];
}

/** The period that contains the day, or the one so many before it. */
export function periodOf(period: ReportPeriod, date: string, tzOffset: number, before = 0): Period {
  const [firstDay, endDay] = {
    day: () => [addDays(date, -before), addDays(date, 1 - before)] as const,
    week: () => {
      const monday = addDays(mondayOf(date), -7 * before);
      return [monday, addDays(monday, 7)] as const;
    },
    month: () => {
      const first = addMonths(`${date.slice(0, 7)}-01`, -before);
      return [first, addMonths(first, 1)] as const;
    },
    year: () => {
      const first = addMonths(`${date.slice(0, 4)}-01-01`, -12 * before);
      return [first, addMonths(first, 12)] as const;
    },
  }[period]();
  const start = startOf(firstDay, tzOffset);
  const end = startOf(endDay, tzOffset);

  const buckets: Bucket[] = [];
  if (period === 'day') {
    for (let hour = 0; hour < 24; hour++)
      buckets.push({ key: hour, start: start + hour * HOUR_MS });
  } else {
    const isYear = period === 'year';
    const next = (day: string) => (isYear ? addMonths(day, 1) : addDays(day, 1));
    for (let day = firstDay; day < endDay; day = next(day)) {
      buckets.push({ key: isYear ? day.slice(0, 7) : day, start: startOf(day, tzOffset) });
    }
  }
  return { start, end, firstDay, endDay, buckets };
}

/** Where in the period a moment falls; -1 when it lies outside. */
export function bucketAt({ start, end, buckets }: Period, at: number): number {
  if (at < start || at >= end) return -1;
  let index = buckets.length - 1;
  while (buckets[index]!.start > at) index -= 1;
  return index;
}
