import { useEffect, useState } from 'react';
import { answeredOn, type Answered } from '../api/answeredAt';
import { reportApi, useGetStudyReportQuery } from '../api/reportApi';
import { useLastSavedAt } from '../api/savedAnswers';
import type { ReportAnswers } from '../api/shapes/study';
import { addDays, localDateKey, tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { readSnapshotOf } from '../core/requests/querySnapshots';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { useToday } from '../core/useToday';
import type { AnswerCounts } from './answeredDays';
import { useUncountedAnswers } from './uncountedAnswers';

// "Today" is the phone's day. Only the study report counts by it; the service's other daily figures go by
// UTC, where a day begins at 05:30 in India and on the evening before in New York.

export type DayReport = ReportAnswers['getStudyReport'] & Answered;

export interface AnsweredToday extends AnswerCounts {
  date: string;
  /** The number of days in a row with answers. A today that has none yet doesn't end the streak. */
  streak: number;
  /** How many of the last 90 days have answers; undefined without a report of today. */
  activeDays?: number;
}

const argsFor = (date: string) => ({ period: 'day', date, tzOffset: tzOffset() }) as const;

/** A report that is younger than this, in seconds, isn't fetched again by the next screen. */
const FRESH_S = 60;

/** Today's study report, for `useAnsweredToday`. All callers share one answer. */
export const useTodaysReport = (options?: { skip?: boolean }) =>
  useGetStudyReportQuery(argsFor(useToday()), {
    refetchOnMountOrArgChange: FRESH_S,
    ...options,
  });

/** Today's study report if another part of the app has fetched it: makes no request of its own. */
export const useCachedReport = (): DayReport | undefined =>
  reportApi.endpoints.getStudyReport.useQueryState(argsFor(useToday())).currentData;

/** Refetches today's report when another one, such as the month's, has answers that it lacks. */
export function useRefetchIfOutdated(isOutdated: boolean): void {
  const dispatch = useThunkDispatch();
  useEffect(() => {
    const { initiate } = reportApi.endpoints.getStudyReport;
    if (isOutdated) void dispatch(initiate(argsFor(localDateKey()), FORCE_REFETCH));
  }, [isOutdated, dispatch]);
}

/** One day, taken from the report of its week or month. Undefined if that report came on another day. */
export function dayFromReport(report: DayReport | undefined, date: string): DayReport | undefined {
  if (!report || answeredOn(report) !== date) return undefined;
  const summary = recordsOf(report.data?.buckets).find(({ key }) => key === date);
  return { ...report, data: { ...report.data, summary } as DayReport['data'] };
}

/** The service may have made a report so long before it sends it: without the latest answers. */
const MAX_REPORT_AGE_MS = 60_000;

type TodaysReport = Pick<
  ReturnType<typeof useTodaysReport>,
  'currentData' | 'error' | 'isFetching' | 'refetch'
>;

/** The report's figures plus the answers that it lacks. */
function countToday(
  date: string,
  { data }: Pick<DayReport, 'data'>,
  missing: AnswerCounts,
): AnsweredToday {
  const { attempted = 0, correct = 0 } = data?.summary ?? {};
  const answers = attempted + missing.answers;
  // Without answers of today, the report's streak ends yesterday: the first one adds a day.
  const newDays = !attempted && answers > 0 ? 1 : 0;
  const { current = 0, activeDaysLast90: active } = data?.streak ?? {};
  return {
    date,
    answers,
    right: correct + missing.right,
    streak: current + newDays,
    activeDays: active === undefined ? undefined : active + newDays,
  };
}

const DAYS_BACK = 7;

/** The last snapshot of a day's own report. */
export const reportSnapshotOf = (date: string) =>
  readSnapshotOf<DayReport>('getStudyReport', argsFor(date));

/**
 * The day's last snapshot. A day that began offline has none: it begins with no answers, and with
 * yesterday's streak if something was answered then.
 */
function offlineReport(date: string): DayReport | undefined {
  const own = reportSnapshotOf(date);
  if (own) return own;
  for (let back = 1; back <= DAYS_BACK; back++) {
    const kept = reportSnapshotOf(addDays(date, -back));
    if (!kept) continue;
    const hasStreak = back === 1 && (kept.data?.summary?.attempted ?? 0) > 0;
    const streak = { current: hasStreak ? kept.data?.streak?.current : 0 };
    return { ...kept, data: { streak } as DayReport['data'] };
  }
  return undefined;
}

/** How much was answered today, also offline. Null while it isn't known. */
export function useAnsweredToday(report: TodaysReport): AnsweredToday | null {
  'use memo'; // A new object at each render would redraw the charts.
  const date = useToday();
  const { currentData, error, isFetching, refetch } = report;
  const isOffline = error !== undefined && 'data' in error && error.data?.offline === true;
  const latest = currentData ?? (isOffline ? offlineReport(date) : undefined);
  const missing = useUncountedAnswers(latest?.answeredAt);
  const counted = latest ? countToday(date, latest, missing) : null;
  const cameAt = latest?.answeredAt ?? 0;
  const mayLackAnswers = cameAt < useLastSavedAt() + MAX_REPORT_AGE_MS;
  const shown = useNeverFewer(counted, isFetching || error !== undefined || mayLackAnswers);

  const isBehind = shown !== counted;
  useEffect(() => {
    if (!isBehind) return;
    const timer = setTimeout(refetch, MAX_REPORT_AGE_MS);
    return () => clearTimeout(timer);
  }, [isBehind, cameAt, refetch]);
  return shown;
}

/**
 * Keeps showing 12 answers when a new report says 10, but may have been made before the last two arrived.
 * A later report is shown as it is.
 */
function useNeverFewer(counted: AnsweredToday | null, mayBeStale: boolean): AnsweredToday | null {
  const [held, setHeld] = useState(counted);
  const isFewer =
    mayBeStale && held?.date === counted?.date && (held?.answers ?? 0) > (counted?.answers ?? 0);
  const shown = counted && isFewer ? held : counted;
  if (shown?.date !== held?.date || shown?.answers !== held?.answers) setHeld(shown);
  return shown;
}
