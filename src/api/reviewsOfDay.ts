import { isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { localDateKey } from '../core/dates';
import { isRecord, listOf, recordsOf } from '../core/fields';
import { kv, tryStore } from '../core/kv';
import { isOnline } from '../core/offline/connectivity';
import { baseApi, FORCE_REFETCH, isQueryAnswer, type CacheState } from '../core/requests/baseApi';
import { currentUserId } from '../core/session/session';
import type { ApiMeta } from '../core/requests/types';
import type { AppDispatch } from '../core/requests/useThunkDispatch';
import { questionsApi } from './questionsApi';
import { reviewApi } from './reviewApi';
import { revisionScheduleApi } from './revisionScheduleApi';
import type { AttemptsBatch, QuizAnswers } from './shapes/quiz';
import type { RevisionDone, RevisionScheduleAnswers } from './shapes/study';

// How many reviews a day has. The service only says how many are left, so the phone notes the number before the first
// review, and counts those that are done.

const KINDS = ['mistakes', 'fading', 'revisions'] as const;
type Kind = (typeof KINDS)[number];

const { getDueReviewQuestions, getPowerCheckQuestions } = reviewApi.endpoints;
const { getDueRevisions, getRevisionSchedule } = revisionScheduleApi.endpoints;

interface Answer<Payload> {
  kind: Kind;
  /** How many reviews are due, if Today shows that number. */
  countIn?: (payload: Payload) => number;
  /** The ids of the due questions or subtopics. */
  idsIn?: (payload: Payload) => (string | undefined)[];
}

const mistakes: Answer<QuizAnswers['getDueReviewQuestions']> = {
  kind: 'mistakes',
  countIn: ({ stats }) => stats?.dueNow ?? 0,
  idsIn: ({ data }) => recordsOf(data).map(({ question }) => question._id),
};
/** A power check lists others than are counted: those of the period that is chosen there. */
const fading: Answer<QuizAnswers['getPowerCheckQuestions']> = {
  kind: 'fading',
  countIn: ({ stats }) => stats?.fading ?? 0,
};
const revisions: Answer<RevisionScheduleAnswers['getDueRevisions']> = {
  kind: 'revisions',
  countIn: ({ data }) => listOf(data?.due).length,
  idsIn: ({ data }) => recordsOf(data?.due).map(({ subTopicId }) => subTopicId),
};

const ANSWERS: Record<string, Answer<never>> = {
  [getDueReviewQuestions.name]: mistakes,
  [getPowerCheckQuestions.name]: fading,
  [getDueRevisions.name]: revisions,
  [getRevisionSchedule.name]: { ...revisions, countIn: undefined },
};

/**
 * Whether Today shows the number in this answer, or it was fetched here. Any other list may be newer: next to Today's
 * number, what has fallen due since would look done.
 */
function isShown(asked: unknown): boolean {
  const { limit = 1, ...filters } = Object(asked) as { limit?: number };
  return limit <= OWN_ENTRY.limit && !Object.keys(filters).length;
}

type Counts = Partial<Record<Kind, number>>;

/** All reviews of a day, done and due, by kind. */
interface Day extends Counts {
  /** How many were done, on any phone, as far as the number has told. */
  done?: Counts;
  /** How many of those that were due were answered on this phone. */
  sent?: Counts;
}

function readDay(day: string): Day {
  const stored = tryStore(() => kv.getJSON<Day & { date: string }>('pl-today-review-baseline'));
  return isRecord(stored) && stored.date === day ? stored : {};
}

function noteCount(kind: Kind, due: number, isUpToDate: boolean): void {
  const date = localDateKey();
  const day = readDay(date);
  const { [kind]: before = 0, done, sent } = day;
  const known = done?.[kind] ?? 0;
  // What has fallen due meanwhile is added to what is done. If 8 of 12 were answered here and 15 more have fallen due,
  // 19 are due now, and all are 27.
  const all = Math.max(before, due + (isUpToDate ? Math.max(known, sent?.[kind] ?? 0) : 0));
  kv.setJSON('pl-today-review-baseline', {
    ...{ ...day, date, [kind]: all },
    done: { ...done, [kind]: Math.max(known, all - due) },
  });
}

/** What was due when it was last listed, by the id of its question or subtopic. */
const listed = new Map<string, Kind>();
let lastSavedAt = 0;

/** Call when answers or a revision have arrived: those of what was due are reviews. */
export function noteReviewed({
  attempts,
  subTopicId,
}: AttemptsBatch & Partial<RevisionDone>): void {
  const ids = subTopicId ? [subTopicId] : recordsOf(attempts).map(({ questionId }) => questionId);
  lastSavedAt = Date.now();
  for (const id of ids) {
    const kind = listed.get(id);
    if (!kind) continue;
    listed.delete(id);
    const date = localDateKey();
    const day = readDay(date);
    const sent = { ...day.sent, [kind]: (day.sent?.[kind] ?? 0) + 1 };
    kv.setJSON('pl-today-review-baseline', { ...day, date, sent });
  }
}

/** All reviews of a day, done and due: what falls due during the day is added. Null until all are counted. */
export function reviewBaseline(day: string): number | null {
  const counts = readDay(day);
  const sum = KINDS.reduce((total, kind) => total + (counts[kind] ?? NaN), 0);
  return Number.isNaN(sum) ? null : sum;
}

const isReviewSaved = isAnyOf(
  questionsApi.endpoints.saveAttemptsBatch.matchFulfilled,
  revisionScheduleApi.endpoints.completeRevision.matchFulfilled,
);

/** Notes what an answer tells about the reviews of the day, before it is shown. */
export const noteReviews: Middleware<object, CacheState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if (baseApi.util.resetApiState.match(action)) listed.clear();
    if (isReviewSaved(action)) {
      const { arg, baseQueryMeta } = action.meta;
      const { queuedOffline, sentUnder } = Object(baseQueryMeta) as ApiMeta;
      if (!queuedOffline && sentUnder === currentUserId()) noteReviewed(arg.originalArgs);
    }
    if (!isQueryAnswer(action)) return next(action);
    const { requestId, arg, baseQueryMeta } = action.meta;
    const answer = ANSWERS[arg.endpointName];
    // A late answer after a change of user or exam belongs to the previous one.
    const request = getState().baseApi.queries[arg.queryCacheKey];
    const isOurs = request?.requestId === requestId && baseQueryMeta?.sentUnder === currentUserId();
    if (answer && isOurs && !baseQueryMeta.fromOfflineCache) {
      const { kind, countIn, idsIn } = answer;
      const { payload } = action as unknown as { payload: never };
      // A list that was requested before the last reviews were saved may still count them as due.
      const isUpToDate = request.startedTimeStamp >= lastSavedAt;
      const ids = isUpToDate ? idsIn?.(payload) : undefined;
      for (const id of ids ?? []) if (id) listed.set(id, kind);
      if (countIn && isShown(arg.originalArgs)) noteCount(kind, countIn(payload), isUpToDate);
    }
    return next(action);
  };

/** A cache entry that no screen shows, since its figure is from before the answers: screens use a limit of 1. */
const OWN_ENTRY = { limit: 2 };

const ASK: Record<Kind, () => unknown> = {
  mistakes: () => getDueReviewQuestions.initiate(OWN_ENTRY, FORCE_REFETCH),
  fading: () => getPowerCheckQuestions.initiate(OWN_ENTRY, FORCE_REFETCH),
  revisions: () => getDueRevisions.initiate(undefined, FORCE_REFETCH),
};

/** The kinds of review that each write can complete. */
const REVIEWS_IN = { answers: ['mistakes', 'fading'], revision: ['revisions'] } as const;

/**
 * Call before answers or a revision are sent: fetches the numbers that the day still lacks, because the service
 * stops counting what was reviewed. The answers are sent without waiting for the numbers: the app may end at any time,
 * and answers count for the day on which they arrive.
 */
export function countReviews(dispatch: AppDispatch, before: keyof typeof REVIEWS_IN): void {
  if (!currentUserId() || !isOnline()) return;
  const day = readDay(localDateKey());
  const missing = REVIEWS_IN[before].filter((kind) => day[kind] === undefined);
  for (const kind of missing) dispatch(ASK[kind]() as never);
}
