import { isAnyOf, type Middleware, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit';
import { localDateKey } from '../core/dates';
import { EXAM_KEYS } from '../core/examKeys';
import { isRecord, listOf, recordsOf } from '../core/fields';
import { kv, tryStore } from '../core/kv';
import { isOnline } from '../core/offline/connectivity';
import { baseApi, FORCE_REFETCH, isQueryAnswer, type CacheState } from '../core/requests/baseApi';
import { currentUserId } from '../core/session/session';
import type { ApiMeta } from '../core/requests/types';
import { questionsApi } from './questionsApi';
import { reviewApi } from './reviewApi';
import { revisionScheduleApi } from './revisionScheduleApi';
import type { AttemptsBatch, DueReviewItem, QuizAnswers } from './shapes/quiz';
import type { RevisionDone, RevisionScheduleAnswers } from './shapes/study';

// How many reviews a day has. The service only says how many are left, so the phone notes the number before the first
// review, and counts those that are done.

const KINDS = ['mistakes', 'fading', 'revisions'] as const;
type Kind = (typeof KINDS)[number];

const { getDueReviewQuestions, getPowerCheckQuestions } = reviewApi.endpoints;
const { getDueRevisions, getRevisionSchedule } = revisionScheduleApi.endpoints;

const countRevisions = ({ data }: RevisionScheduleAnswers['getDueRevisions']) =>
  listOf(data?.due).length;
const countMistakes = ({ stats }: QuizAnswers['getDueReviewQuestions']) => stats?.dueNow ?? 0;
const countFading = ({ stats }: QuizAnswers['getPowerCheckQuestions']) => stats?.fading ?? 0;

/** By endpoint: the kind of review that its answer counts, and how to read the number. */
const COUNTS: Record<string, [Kind, countIn: (answer: never) => number]> = {
  [getDueReviewQuestions.name]: ['mistakes', countMistakes],
  [getPowerCheckQuestions.name]: ['fading', countFading],
  [getDueRevisions.name]: ['revisions', countRevisions],
  [getRevisionSchedule.name]: ['revisions', countRevisions],
};

const revisionsIn = ({ data }: RevisionScheduleAnswers['getDueRevisions']) =>
  recordsOf(data?.due).map(({ subTopicId }) => subTopicId);
const mistakesIn = ({ data }: QuizAnswers['getDueReviewQuestions']) =>
  recordsOf<Partial<DueReviewItem>>(data).map(({ question }) => question?._id);

/**
 * By endpoint: the ids of the due questions or subtopics in its answer. A power check lists others than are counted:
 * those of the period that is chosen there.
 */
const LISTS: Record<string, (answer: never) => (string | undefined)[]> = {
  [getDueReviewQuestions.name]: mistakesIn,
  [getDueRevisions.name]: revisionsIn,
  [getRevisionSchedule.name]: revisionsIn,
};

/** Whether an answer counts all reviews: screens also ask for one chapter, or for another period. */
const isComplete = (asked: unknown) =>
  Object.entries(Object(asked) as object).every(
    ([name, value]) => name === 'limit' || value === undefined || value === null,
  );

type Counts = Partial<Record<Kind, number>>;

/** The highest number of reviews on a day, done and due ones, by kind. */
interface Baseline extends Counts {
  /** How many of them were done on this phone. */
  done?: Counts;
}

function readBaseline(day: string): Baseline {
  const stored = tryStore(() => kv.getJSON<Baseline & { date: string }>(EXAM_KEYS.reviewBaseline));
  return isRecord(stored) && stored.date === day ? stored : {};
}

function noteCount(kind: Kind, count: number): void {
  const date = localDateKey();
  const baseline = readBaseline(date);
  if (count <= (baseline[kind] ?? -1)) return;
  kv.setJSON(EXAM_KEYS.reviewBaseline, { ...baseline, date, [kind]: count });
}

const countDone = (kind: Kind): number => readBaseline(localDateKey()).done?.[kind] ?? 0;

/** What was due when it was last listed, by the id of its question or subtopic. */
const listed = new Map<string, Kind>();
let lastReviewAt = 0;

/** Call when answers or a revision have arrived: those of what was due are reviews. */
export function noteReviewed({
  attempts,
  subTopicId,
}: AttemptsBatch & Partial<RevisionDone>): void {
  const ids = subTopicId ? [subTopicId] : recordsOf(attempts).map(({ questionId }) => questionId);
  for (const id of ids) {
    const kind = listed.get(id);
    if (!kind) continue;
    listed.delete(id);
    lastReviewAt = Date.now();
    const date = localDateKey();
    const baseline = readBaseline(date);
    const done = { ...baseline.done, [kind]: countDone(kind) + 1 };
    kv.setJSON(EXAM_KEYS.reviewBaseline, { ...baseline, date, done });
  }
}

/** All reviews of a day, done and due: what falls due during the day is added. Null until all are counted. */
export function reviewBaseline(day: string): number | null {
  const baseline = readBaseline(day);
  const counts = KINDS.map((kind) => baseline[kind] ?? NaN);
  const sum = counts.reduce((total, count) => total + count, 0);
  return Number.isNaN(sum) ? null : sum;
}

const isReviewSaved = isAnyOf(
  questionsApi.endpoints.saveAttemptsBatch.matchFulfilled,
  revisionScheduleApi.endpoints.completeRevision.matchFulfilled,
);

/** Notes the number in every answer, whichever screen asked, before it is shown. */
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
    const count = COUNTS[arg.endpointName];
    // A late answer after a change of user or exam belongs to the previous one.
    const request = getState().baseApi.queries[arg.queryCacheKey];
    const isOurs = request?.requestId === requestId && baseQueryMeta?.sentUnder === currentUserId();
    if (count && isOurs && !baseQueryMeta.fromOfflineCache) {
      const [kind, countIn] = count;
      const { payload } = action as unknown as { payload: never };
      // An answer that was requested before the last review arrived may still count it as due.
      const isUpToDate = request.startedTimeStamp >= lastReviewAt;
      const ids = isUpToDate ? LISTS[arg.endpointName]?.(payload) : undefined;
      for (const id of ids ?? []) if (id) listed.set(id, kind);
      const done = isUpToDate ? countDone(kind) : 0;
      if (isComplete(arg.originalArgs)) noteCount(kind, countIn(payload) + done);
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
export function countReviews(
  dispatch: ThunkDispatch<unknown, unknown, UnknownAction>,
  before: keyof typeof REVIEWS_IN,
): void {
  if (!currentUserId() || !isOnline()) return;
  const baseline = readBaseline(localDateKey());
  const missing = REVIEWS_IN[before].filter((kind) => baseline[kind] === undefined);
  for (const kind of missing) dispatch(ASK[kind]() as never);
}
