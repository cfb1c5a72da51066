import { useState } from 'react';
import type { Answered } from '../api/answeredAt';
import { reportApi, useGetStudyReportQuery } from '../api/reportApi';
import { useLastSaved } from '../api/savedAnswers';
import type { DailyProgressRow, ProfileAnswers } from '../api/shapes/profile';
import type { ReportAnswers } from '../api/shapes/study';
import { addDays, localDateKey, tzOffset } from '../core/dates';
import { recordsOf } from '../core/fields';
import { readSnapshotOf } from '../core/requests/querySnapshots';
import { useToday } from '../core/useToday';
import { upToToday, withLater, type Answers } from './answeredDays';
import { useUncountedAnswers } from './uncountedAnswers';

// "Today" is the phone's. The report alone is made for it: whatever else the service counts by day goes
// by UTC, where a day begins at 05:30 in India and on the evening before in New York.

type DayReport = ReportAnswers['getStudyReport'] & Answered;

export interface AnsweredToday extends Answers {
  date: string;
  /** On how many days in a row, today included: 0 until something was answered today. */
  streak: number;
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

type TodaysReport = Pick<
  ReturnType<typeof useTodaysReport>,
  'currentData' | 'error' | 'isFetching' | 'startedTimeStamp'
>;

/** The same where it is worth no request: as far as another part of the app has asked for it. */
export const useReportAtHand = (): TodaysReport =>
  reportApi.endpoints.getStudyReport.useQueryState(argsFor(useToday()));

/** The day's figures, with the answers of which the report doesn't know yet. */
function countToday(
  date: string,
  { data }: Pick<DayReport, 'data'>,
  later: Answers,
): AnsweredToday {
  const { attempted = 0, correct = 0 } = data?.summary ?? {};
  const answers = attempted + later.answers;
  // The service's own streak outlasts a today without answers, but doesn't count it.
  const streak = (data?.streak?.current ?? 0) + (attempted ? 0 : 1);
  return {
    date,
    answers,
    right: correct + later.right,
    streak: answers ? streak : 0,
  };
}

const DAYS_BACK = 7;

const reportKeptOf = (date: string) => readSnapshotOf<DayReport>('getStudyReport', argsFor(date));

/**
 * The days before one, the latest first: each report tells of the day before its own. Until there is one
 * of today, as after a midnight without a connection, yesterday's own has to do.
 */
function daysBefore(date: string, report: DayReport | undefined): Answers[] {
  const days: Answers[] = [];
  let next = report;
  while (days.length < DAYS_BACK) {
    const own = reportKeptOf(addDays(date, -days.length - 1)) ?? undefined;
    const told = next?.data?.previous ?? own?.data?.summary;
    if (!told) break;
    const { attempted = 0, accuracy = 0 } = told;
    days.push({ answers: attempted, right: Math.round((attempted * accuracy) / 100) });
    next = own;
  }
  return days;
}

/** What the last report says of a day that began after it: nothing but the streak that it can go on with. */
function earlierReport(date: string): DayReport | undefined {
  for (let back = 1; back <= DAYS_BACK; back++) {
    const kept = reportKeptOf(addDays(date, -back));
    if (!kept) continue;
    const isGoingOn = back === 1 && (kept.data?.summary?.attempted ?? 0) > 0;
    const current = isGoingOn ? (kept.data?.streak?.current ?? 0) : 0;
    const streak = { current, activeDaysLast90: 0 };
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
  const given = currentData ?? (isOffline ? earlierReport(date) : undefined);
  const later = useUncountedAnswers(given?.answeredAt, localDateKey);
  const lastSaved = useLastSaved();
  const counted = given ? countToday(date, given, later) : null;
  return useNeverFewer(counted, isFetching || error !== undefined || startedTimeStamp < lastSaved);
}

/** A report that left before the last answers were saved may lack them: the next one tells. */
function useNeverFewer(counted: AnsweredToday | null, mayLack: boolean): AnsweredToday | null {
  const [held, setHeld] = useState(counted);
  const isFewer =
    mayLack && held?.date === counted?.date && (held?.answers ?? 0) > (counted?.answers ?? 0);
  const shown = counted && isFewer ? held : counted;
  if (shown?.date !== held?.date || shown?.answers !== held?.answers) setHeld(shown);
  return shown;
}

/**
 * The service's days, put right by what the phone knows of the latest ones; undefined until there are
 * any. `today`: as `useAnsweredToday` has it from the same report.
 */
export function useAnsweredDays(
  answer: (ProfileAnswers['getDailyTestProgress'] & Answered) | undefined,
  { currentData }: TodaysReport,
  today: AnsweredToday | null,
): DailyProgressRow[] | undefined {
  'use memo'; // Other rows at each drawing would have charts drawn again.
  const date = useToday();
  const later = useUncountedAnswers(answer?.answeredAt);
  // After all hooks: what is begun before one isn't kept, and a tick would measure the whole plan anew.
  const known = today ? [today, ...daysBefore(date, currentData)] : [];
  return answer && upToToday(withLater(recordsOf(answer.data), later), date, known);
}
