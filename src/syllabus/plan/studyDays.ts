import type { SyllabusPlan } from '../../api/shapes/study';
import { daysBetween, localDateKey, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';

const MAX_STEPS = 3650;

const isNeverFree = (offDays: number[]): boolean => new Set(offDays).size >= 7;

/**
 * The days on which something can be planned, and the last ones, which are kept for revision. One day
 * for study always remains.
 */
export function buildStudyDays(
  startDate: string,
  endDate: string,
  offDays: number[] = [],
  bufferDays = 0,
) {
  const days: string[] = [];
  if (!isNeverFree(offDays)) {
    // One date for all: every figure of a plan asks for its days, and there can be thousands.
    const date = parseYMD(startDate);
    for (let left = daysBetween(startDate, endDate); left >= 0; left--) {
      if (!offDays.includes(date.getDay())) days.push(localDateKey(date));
      date.setDate(date.getDate() + 1);
    }
  }
  const buffer = Math.max(0, Math.min(bufferDays, days.length - 1));
  const studyDays = days.slice(0, days.length - buffer);
  return { studyDays, bufferDates: days.slice(studyDays.length) };
}

type Span = Pick<SyllabusPlan, 'startDate' | 'endDate' | 'offDays' | 'bufferDays'>;

export const planDaysOf = ({ startDate, endDate, offDays, bufferDays }: Span) =>
  buildStudyDays(startDate, endDate, listOf(offDays), bufferDays);

/** Today included, if it is one; none once the days for revision have begun. */
export const studyDaysLeft = (plan: Span, today: string): string[] =>
  planDaysOf(plan).studyDays.filter((day) => day >= today);

/** Those over which what is left can be laid: up to the deadline there is one, be it kept for revision. */
export const daysToFill = (plan: Span, today: string): string[] =>
  planDaysOf({ ...plan, startDate: maxYMD(today, plan.startDate) }).studyDays;

/** The day on which work of a given weight ends, at so much a day and with the buffer after it. */
export function projectEndDate(
  startDate: string,
  offDays: number[] = [],
  perDay = 1,
  weight = 0,
  bufferDays = 0,
): string {
  if (isNeverFree(offDays)) return startDate;
  const rate = Math.max(1, perDay);
  const date = parseYMD(startDate);
  // Whatever is asked for, the end is no further away than this.
  let steps = 0;
  const next = () => {
    date.setDate(date.getDate() + 1);
    steps += 1;
  };
  const skipOffDays = () => {
    while (steps < MAX_STEPS && offDays.includes(date.getDay())) next();
  };
  skipOffDays();
  for (let left = Math.max(0, weight) - rate; left > 0 && steps < MAX_STEPS; left -= rate) {
    next();
    skipOffDays();
  }
  for (let count = 0; count < bufferDays && steps < MAX_STEPS; count++) {
    next();
    skipOffDays();
  }
  return localDateKey(date);
}
