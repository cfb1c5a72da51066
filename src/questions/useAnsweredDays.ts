import { answeredOn, type Answered } from '../api/answeredAt';
import { useGetMonthReportQuery, usePastMonthQuery } from '../api/reportApi';
import type { DailyProgressRow, ProfileAnswers } from '../api/shapes/profile';
import { monthAway } from '../core/calendar';
import { tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import { useKeptAnswer } from '../core/requests/useKeptAnswer';
import { useToday } from '../core/useToday';
import { onPhonesDays, type Answers } from './answeredDays';
import {
  dayIn,
  keptReportOf,
  useAnsweredToday,
  useReportAtHand,
  useReportOutdated,
  type AnsweredToday,
  type DayReport,
} from './answeredToday';

/** Cards of one page ask for the same: for so many seconds, what the first has fetched is fresh enough. */
export const FRESH_S = 300;

const attemptedIn = (report: DayReport | undefined) => report?.data?.summary?.attempted ?? 0;
const pastDaysIn = (report: DayReport, today: string) =>
  recordsOf(report.data?.buckets).filter(({ key }) => String(key) < today);

/** False for a report that came at noon of a day that is over: it may lack that evening's answers. */
const isFinal = (report: DayReport, today: string): boolean =>
  pastDaysIn(report, today).every(({ key }) => String(key) < answeredOn(report));

/** What the reports of months say of the days before today. */
function pastDays(reports: (DayReport | undefined)[], today: string): Map<string, Answers> {
  const days = new Map<string, Answers>();
  for (const report of reports) {
    if (!report) continue;
    for (const bucket of pastDaysIn(report, today)) {
      const date = String(bucket.key);
      // It may lack the evening of the day on which it came, which that day's own report may have.
      const own = date < answeredOn(report) ? undefined : keptReportOf(date)?.data?.summary;
      const latest = (own?.attempted ?? 0) > bucket.attempted ? own : bucket;
      const { attempted = 0, correct = 0 } = latest ?? {};
      days.set(date, { answers: attempted, right: correct });
    }
  }
  return days;
}

/** By the phone's calendar: this month's days, and those of the one before. */
function useMonthReports(today: string, skip: boolean) {
  const asked = (months: number) => ({ date: monthAway(today, months), tzOffset: tzOffset() });
  const before = usePastMonthQuery(asked(-1), { skip });
  const options = { skip, refetchOnMountOrArgChange: FRESH_S };
  return [before, useGetMonthReportQuery(asked(0), options)] as const;
}

interface AnsweredDays {
  /** The oldest first; undefined until they are known. */
  days: DailyProgressRow[] | undefined;
  today: AnsweredToday | null;
  refetch: () => Promise<unknown>;
}

/**
 * How much was answered on each day: the service's days, with those of the last two months as the phone's
 * calendar has them. Past days never change again; what can't be had stays as the service counts it.
 */
export function useAnsweredDays(
  answer: (ProfileAnswers['getDailyTestProgress'] & Answered) | undefined,
  { skip }: { skip: boolean },
): AnsweredDays {
  'use memo'; // Other rows at each drawing would have charts drawn again.
  const date = useToday();
  const [before, month] = useMonthReports(date, skip);
  const reportBefore = useKeptAnswer(before);
  const report = useKeptAnswer(month);
  const ofDay = useReportAtHand();
  const ofMonth = dayIn(report, date);
  const isOlder = (ofDay?.answeredAt ?? 0) < (ofMonth?.answeredAt ?? 0);
  const isOutdated = isOlder && ofDay !== undefined && attemptedIn(ofDay) !== attemptedIn(ofMonth);
  const today = useAnsweredToday({ ...month, currentData: isOlder ? ofMonth : ofDay });
  // What else is said of today, on the same page too, goes by its own report.
  useReportOutdated(isOutdated);

  // A report that may lack an evening is only shown where no newer one can be had.
  const isOpen = (one: DayReport | undefined) => !one || !isFinal(one, date);
  const isAwaited =
    (!month.error && (!today || isOpen(report))) || (!before.error && isOpen(reportBefore));
  const known = pastDays([reportBefore, report], date);
  if (today) known.set(date, today);
  return {
    days: answer && !isAwaited ? onPhonesDays(recordsOf(answer.data), known, date) : undefined,
    today,
    refetch: () => Promise.all([month.refetch(), isOpen(reportBefore) && before.refetch()]),
  };
}
