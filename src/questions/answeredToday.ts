import { useEffect, useState } from 'react';
import { answeredOn, type Answered } from '../api/answeredAt';
import { reportApi, useGetStudyReportQuery } from '../api/reportApi';
import { useLastSaved } from '../api/savedAnswers';
import type { ReportAnswers } from '../api/shapes/study';
import { addDays, localDateKey, tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import { ASK_ANEW } from '../core/requests/baseApi';
import { readSnapshotOf } from '../core/requests/querySnapshots';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { useToday } from '../core/useToday';
import type { Answers } from './answeredDays';
import { useUncountedAnswers } from './uncountedAnswers';

// "Today" is the phone's. The report alone is made for it: whatever else the service counts by day goes
// by UTC, where a day begins at 05:30 in India and on the evening before in New York.

export type DayReport = ReportAnswers['getStudyReport'] & Answered;

export interface AnsweredToday extends Answers {
  date: string;
  /** On how many days in a row: a today that is still open doesn't end it. */
  streak: number;
  /** On how many of the last ninety days; undefined without a report of today. */
  activeDays?: number;
}

const argsFor = (date: string) => ({ period: 'day', date, tzOffset: tzOffset() }) as const;

/** For how many seconds a screen does with what another one has fetched. */
const FRESH_S = 60;

/** The report that `useAnsweredToday` counts by. All who ask for it share one answer. */
export const useTodaysReport = (options?: { skip?: boolean }) =>
  useGetStudyReportQuery(argsFor(useToday()), {
    refetchOnMountOrArgChange: FRESH_S,
    ...options,
  });

/** The same where it is worth no request: as far as another part of the app has asked for it. */
export const useReportAtHand = (): DayReport | undefined =>
  reportApi.endpoints.getStudyReport.useQueryState(argsFor(useToday())).currentData;

/** Asks again for today's report when another one, such as the month's, has answers that it lacks. */
export function useReportOutdated(isOutdated: boolean): void {
  const dispatch = useThunkDispatch();
  useEffect(() => {
    const { initiate } = reportApi.endpoints.getStudyReport;
    if (isOutdated) void dispatch(initiate(argsFor(localDateKey()), ASK_ANEW));
  }, [isOutdated, dispatch]);
}

/** Today as the report of its week or month has it; that of an earlier day doesn't know it. */
export function dayIn(report: DayReport | undefined, date: string): DayReport | undefined {
  if (!report || answeredOn(report) !== date) return undefined;
  const summary = recordsOf(report.data?.buckets).find(({ key }) => key === date);
  return { ...report, data: { ...report.data, summary } as DayReport['data'] };
}

type TodaysReport = Pick<
  ReturnType<typeof useTodaysReport>,
  'currentData' | 'error' | 'isFetching' | 'startedTimeStamp'
>;

/** The day's figures, with the answers of which the report doesn't know yet. */
function countToday(
  date: string,
  { data }: Pick<DayReport, 'data'>,
  later: Answers,
): AnsweredToday {
  const { attempted = 0, correct = 0 } = data?.summary ?? {};
  const answers = attempted + later.answers;
  // A streak of 5 days up to yesterday is one of 6 with the first answer of today.
  const newDays = !attempted && answers > 0 ? 1 : 0;
  const { current = 0, activeDaysLast90: active } = data?.streak ?? {};
  return {
    date,
    answers,
    right: correct + later.right,
    streak: current + newDays,
    activeDays: active === undefined ? undefined : active + newDays,
  };
}

const DAYS_BACK = 7;

/** What a day's own report said last. */
export const keptReportOf = (date: string) =>
  readSnapshotOf<DayReport>('getStudyReport', argsFor(date));

/**
 * The day's report as it was last seen. A day that began without a connection has none: it begins with no
 * answers, and with yesterday's streak if something was answered then.
 */
function lastReport(date: string): DayReport | undefined {
  const own = keptReportOf(date);
  if (own) return own;
  for (let back = 1; back <= DAYS_BACK; back++) {
    const kept = keptReportOf(addDays(date, -back));
    if (!kept) continue;
    const isGoingOn = back === 1 && (kept.data?.summary?.attempted ?? 0) > 0;
    const streak = { current: isGoingOn ? kept.data?.streak?.current : 0 };
    return { ...kept, data: { streak } as DayReport['data'] };
  }
  return undefined;
}

/** How much was answered today, also without a connection. Null while it isn't known. */
export function useAnsweredToday(report: TodaysReport): AnsweredToday | null {
  'use memo'; // Another object at each drawing would have charts drawn again.
  const date = useToday();
  const { currentData, error, isFetching, startedTimeStamp = 0 } = report;
  const isOffline = error !== undefined && 'data' in error && error.data?.offline === true;
  // A day that begins without a connection has no report.
  const given = currentData ?? (isOffline ? lastReport(date) : undefined);
  const later = useUncountedAnswers(given?.answeredAt);
  const lastSaved = useLastSaved();
  const counted = given ? countToday(date, given, later) : null;
  return useNeverFewer(counted, isFetching || error !== undefined || startedTimeStamp < lastSaved);
}

/**
 * Keeps 12 answers on the screen while a new report says 10: it may have left the service before the last two
 * arrived. The next report is believed.
 */
function useNeverFewer(counted: AnsweredToday | null, mayLack: boolean): AnsweredToday | null {
  const [held, setHeld] = useState(counted);
  const isFewer =
    mayLack && held?.date === counted?.date && (held?.answers ?? 0) > (counted?.answers ?? 0);
  const shown = counted && isFewer ? held : counted;
  if (shown?.date !== held?.date || shown?.answers !== held?.answers) setHeld(shown);
  return shown;
}
