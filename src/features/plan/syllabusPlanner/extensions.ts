import type { SyllabusPlan } from '../../../api/shapes/study';
import { addDays } from '../../../core/dates';
import { daysToFill } from '../../../syllabus/plan/studyDays';

/** In days. */
const EXTENSIONS = [7, 15, 30] as const;
/** For plans whose revision days and off days use up a month. */
const LONG_EXTENSIONS = [60, 120, 240];

export function extendedEnd(endDate: string, days: number, today: string): string {
  // Long after the deadline, the extended end could still be in the past.
  const isLongOver = addDays(endDate, EXTENSIONS[0]) < today;
  return addDays(isLongOver ? today : endDate, days);
}

/** By how many days the deadline can be moved so that what is left doesn't all fall on one day. */
export function usefulExtensions(
  plan: Pick<SyllabusPlan, 'startDate' | 'endDate' | 'offDays' | 'bufferDays'>,
  today: string,
): number[] {
  const isUseful = (days: number) =>
    daysToFill({ ...plan, endDate: extendedEnd(plan.endDate, days, today) }, today).length > 1;
  const useful = EXTENSIONS.filter(isUseful);
  return useful.length ? useful : LONG_EXTENSIONS.filter(isUseful).slice(0, 1);
}
