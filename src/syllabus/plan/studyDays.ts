import type { SyllabusPlan } from '../../api/shapes/study';
import { daysBetween, localDateKey, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';

const MAX_STEPS = 3650;

/** Whether a date falls on one of the plan's free weekdays. */
export const isOffDay = (date: Date, offDays?: number[]) => listOf(offDays).includes(date.getDay());

const isEveryDayOff = (offDays: number[]): boolean => new Set(offDays).size >= 7;

/**
 * The days for studying, and the last ones, which are reserved for revision. At least one study day
 * always remains.
 */
export function buildStudyDays(
  startDate: string,
  endDate: string,
  offDays: number[] = [],
  bufferDays = 0,
) {
  const days: string[] = [];
  if (!isEveryDayOff(offDays)) {
    // One `Date` is reused: every figure of a plan asks for these days, and there can be thousands.
    const date = parseYMD(startDate);
    for (let left = daysBetween(startDate, endDate); left >= 0; left--) {
      if (!isOffDay(date, offDays)) days.push(localDateKey(date));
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

/** Includes today if it is a study day; empty once the revision days have begun. */
export const studyDaysLeft = (plan: Span, today: string): string[] =>
  planDaysOf(plan).studyDays.filter((day) => day >= today);

/**
 * The days that can take unfinished chapters: until the deadline there is at least one, if need be a
 * revision day.
 */
export const daysToFill = (plan: Span, today: string): string[] =>
  planDaysOf({ ...plan, startDate: maxYMD(today, plan.startDate) }).studyDays;

/** The day on which work of `weight` is finished at `perDay` a day, plus the revision days after it. */
export function projectEndDate(
  startDate: string,
  offDays: number[] = [],
  perDay = 1,
  weight = 0,
  bufferDays = 0,
): string {
  if (isEveryDayOff(offDays)) return startDate;
  const rate = Math.max(1, perDay);
  const date = parseYMD(startDate);
  // Stops after `MAX_STEPS` days, however much work there is.
  let steps = 0;
  const next = () => {
    date.setDate(date.getDate() + 1);
    steps += 1;
  };
  const skipOffDays = () => {
    while (steps < MAX_STEPS && isOffDay(date, offDays)) next();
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
