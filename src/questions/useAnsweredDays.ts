import { answeredOn, type Answered } from '../api/answeredAt';
import { useGetMonthReportQuery, usePastMonthQuery } from '../api/reportApi';
import type { DailyProgressRow, ProfileAnswers } from '../api/shapes/profile';
import { monthAway } from '../core/calendar';
import { tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import { useAnswerOrSnapshot } from '../core/requests/useAnswerOrSnapshot';
import { useToday } from '../core/useToday';
import { withPhoneCounts, type AnswerCounts } from './answeredDays';
import {
  dayFromReport,
  reportSnapshotOf,
  useAnsweredToday,
  useCachedReport,
  useRefetchIfOutdated,
  type AnsweredToday,
  type DayReport,
} from './answeredToday';

/**
 * Several cards of one page ask for the same report: younger than this, in seconds, it isn't fetched again.
 */
export const REPORT_FRESH_S = 300;

const attemptedIn = (report: DayReport | undefined) => report?.data?.summary?.attempted ?? 0;
const pastDaysIn = (report: DayReport, today: string) =>
  recordsOf(report.data?.buckets).filter(({ key }) => String(key) < today);

/** False if the report came during one of its past days, whose evening it may lack. */
const hasAllAnswers = (report: DayReport, today: string): boolean =>
  pastDaysIn(report, today).every(({ key }) => String(key) < answeredOn(report));

/** The counts of the days before today, from the reports of months. */
function pastDays(reports: (DayReport | undefined)[], today: string): Map<string, AnswerCounts> {
  const days = new Map<string, AnswerCounts>();
  for (const report of reports) {
    if (!report) continue;
    for (const bucket of pastDaysIn(report, today)) {
      const date = String(bucket.key);
      // The month's report may lack the evening of the day on which it came: that day's own may have it.
      const own = date < answeredOn(report) ? undefined : reportSnapshotOf(date)?.data?.summary;
      const latest = (own?.attempted ?? 0) > bucket.attempted ? own : bucket;
      const { attempted = 0, correct = 0 } = latest ?? {};
      days.set(date, { answers: attempted, right: correct });
    }
  }
  return days;
}

/** The reports of last month and this month, by the phone's calendar. */
function useMonthReports(today: string, skip: boolean) {
  const asked = (months: number) => ({ date: monthAway(today, months), tzOffset: tzOffset() });
  const lastMonth = usePastMonthQuery(asked(-1), { skip });
  const options = { skip, refetchOnMountOrArgChange: REPORT_FRESH_S };
  return [lastMonth, useGetMonthReportQuery(asked(0), options)] as const;
}

interface AnsweredDays {
  /** The oldest first; undefined until they are known. */
  days: DailyProgressRow[] | undefined;
  today: AnsweredToday | null;
  refetch: () => Promise<unknown>;
}

/**
 * How much was answered on each day: the service's days, corrected by the phone's calendar for the last two
 * months. Past days never change again; where a month's report can't be had, the service's counts stay.
 */
export function useAnsweredDays(
  answer: (ProfileAnswers['getDailyTestProgress'] & Answered) | undefined,
  { skip }: { skip: boolean },
): AnsweredDays {
  'use memo'; // New rows at each render would redraw the charts.
  const date = useToday();
  const [lastMonth, thisMonth] = useMonthReports(date, skip);
  const lastReport = useAnswerOrSnapshot(lastMonth);
  const report = useAnswerOrSnapshot(thisMonth);
  const dayReport = useCachedReport();
  const dayInMonth = dayFromReport(report, date);
  const isOlder = (dayReport?.answeredAt ?? 0) < (dayInMonth?.answeredAt ?? 0);
  const isOutdated =
    isOlder && dayReport !== undefined && attemptedIn(dayReport) !== attemptedIn(dayInMonth);
  const today = useAnsweredToday({ ...thisMonth, currentData: isOlder ? dayInMonth : dayReport });
  // Other cards of the page show today's own report: both must say the same.
  useRefetchIfOutdated(isOutdated);

  // A report that may lack an evening is only shown if fetching a newer one fails.
  const mayLackAnswers = (one: DayReport | undefined) => !one || !hasAllAnswers(one, date);
  const isWaiting =
    (!thisMonth.error && (!today || mayLackAnswers(report))) ||
    (!lastMonth.error && mayLackAnswers(lastReport));
  const counts = pastDays([lastReport, report], date);
  if (today) counts.set(date, today);
  return {
    days: answer && !isWaiting ? withPhoneCounts(recordsOf(answer.data), counts, date) : undefined,
    today,
    refetch: () =>
      Promise.all([thisMonth.refetch(), mayLackAnswers(lastReport) && lastMonth.refetch()]),
  };
}
