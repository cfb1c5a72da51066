import type { Answered } from '../api/answeredAt';
import { useGetStudyReportQuery, usePastReportQuery } from '../api/reportApi';
import type { DailyProgressRow, ProfileAnswers } from '../api/shapes/profile';
import { monthAway } from '../core/calendar';
import { localDateKey, tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import { useToday } from '../core/useToday';
import { onPhonesDays, type Answers } from './answeredDays';
import {
  keptReportOf,
  useAnsweredToday,
  useTodaysReport,
  type AnsweredToday,
  type DayReport,
} from './answeredToday';

/** Cards of one page ask for the same: for so many seconds, what the first has fetched is fresh enough. */
export const FRESH_S = 300;

/** What the reports of months say of the days before today. */
function pastDays(reports: (DayReport | undefined)[], today: string): Map<string, Answers> {
  const days = new Map<string, Answers>();
  for (const report of reports) {
    const askedOn = localDateKey(new Date(report?.answeredAt ?? 0));
    for (const bucket of recordsOf(report?.data?.buckets)) {
      const date = String(bucket.key);
      if (date >= today) break;
      // Without a connection, this may be from before the evening: what that day said last knows more.
      const own = date < askedOn ? undefined : keptReportOf(date)?.data?.summary;
      const latest = (own?.attempted ?? 0) > bucket.attempted ? own : bucket;
      const { attempted = 0, correct = 0 } = latest ?? {};
      days.set(date, { answers: attempted, right: correct });
    }
  }
  return days;
}

/** By the phone's calendar: this month's days, and those of the one before. */
function useMonthReports(today: string, skip: boolean) {
  const monthFrom = (months: number) =>
    ({ period: 'month', date: monthAway(today, months), tzOffset: tzOffset() }) as const;
  const options = { skip, refetchOnMountOrArgChange: FRESH_S };
  const before = usePastReportQuery(monthFrom(-1), { skip });
  return [before, useGetStudyReportQuery(monthFrom(0), options)];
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
  const report = useTodaysReport({ skip });
  const today = useAnsweredToday(report);
  const months = useMonthReports(date, skip);

  const isAwaited = [report, ...months].some(
    ({ currentData, error }) => currentData === undefined && error === undefined,
  );
  const known = pastDays(
    months.map(({ currentData }) => currentData),
    date,
  );
  if (today) known.set(date, today);
  return {
    days: answer && !isAwaited ? onPhonesDays(recordsOf(answer.data), known, date) : undefined,
    today,
    refetch: () => Promise.all([report, ...months].map(({ refetch }) => refetch())),
  };
}
