import type { SyllabusPlan } from '../../api/shapes/study';
import { addDays, daysBetween, maxYMD } from '../../core/dates';
import type { PlanProgressPoint } from './progressSeries';
import { thinSeries } from './thinSeries';

export const PLAN_PROGRESS_RANGES = [
  { key: 'full', label: 'Full plan', days: null },
  { key: '90d', label: '90 days', days: 90 },
  { key: '30d', label: '30 days', days: 30 },
  { key: 'custom', label: 'Custom', days: null },
] as const;

/** The last days up to today, or the days from one date to another; without either, the whole plan. */
export interface RequestedRange {
  rangeDays?: number | null;
  rangeFrom?: string | null;
  rangeTo?: string | null;
}

type PlanSpan = Pick<SyllabusPlan, 'startDate' | 'endDate'>;

export const clampDay = (day: string, first: string, last: string): string =>
  maxYMD(first, day < last ? day : last);

function boundsOf(
  { rangeDays, rangeFrom, rangeTo }: RequestedRange,
  { startDate, endDate }: PlanSpan,
  today: string,
) {
  if (rangeFrom || rangeTo) {
    const last = maxYMD(endDate, today);
    const from = clampDay(rangeFrom || startDate, startDate, last);
    return { from, to: clampDay(rangeTo || endDate, from, last) };
  }
  if (!rangeDays || rangeDays < 0 || today < startDate) return { from: startDate, to: endDate };
  return {
    from: maxYMD(addDays(today, 1 - rangeDays), startDate),
    to: today < endDate ? today : endDate,
  };
}

/** The part of the series that the chart shows, in about `maxPoints` points. */
export function showRange(
  { points, today, ...plan }: PlanSpan & { points: PlanProgressPoint[]; today: string },
  requested: RequestedRange,
  maxPoints: number,
) {
  const { startDate, endDate } = plan;
  const { from, to } = boundsOf(requested, plan, today);
  const part = points.filter(({ date }) => date >= from && date <= to);
  // A line needs two points: a shorter range shows the whole plan.
  const shown = part.length < 2 ? points : part;
  const [first, last] = [shown[0]!.date, shown.at(-1)!.date];
  return {
    days: shown,
    /** For the chart: in a long range, one point stands for several days. */
    points: thinSeries(shown, maxPoints),
    range: {
      from: first,
      to: last,
      isFull: first === startDate && last === endDate,
      planFrom: startDate,
      planTo: endDate,
      /** Days since the end of the plan. */
      overrunDays: Math.max(0, daysBetween(endDate, today)),
    },
  };
}
