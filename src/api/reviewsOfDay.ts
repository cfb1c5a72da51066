import type { Middleware, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { localDateKey } from '../core/dates';
import { EXAM_KEYS } from '../core/examKeys';
import { isRecord, listOf } from '../core/fields';
import { kv, tryStore } from '../core/kv';
import { isOnline } from '../core/offline/connectivity';
import { ASK_ANEW, isQueryAnswer, type CacheState } from '../core/requests/baseApi';
import { currentUserId } from '../core/session/session';
import { reviewApi } from './reviewApi';
import { revisionScheduleApi } from './revisionScheduleApi';
import type { QuizAnswers } from './shapes/quiz';
import type { RevisionScheduleAnswers } from './shapes/study';

// How many reviews a day has had. The service only tells how many are left, so they are counted before the
// first one is made.

const KINDS = ['mistakes', 'fading', 'revisions'] as const;
type Kind = (typeof KINDS)[number];

const { getDueReviewQuestions, getPowerCheckQuestions } = reviewApi.endpoints;
const { getDueRevisions, getRevisionSchedule } = revisionScheduleApi.endpoints;

const dueIn = ({ data }: RevisionScheduleAnswers['getDueRevisions']) => listOf(data?.due).length;
const countMistakes = ({ stats }: QuizAnswers['getDueReviewQuestions']) => stats?.dueNow ?? 0;
const countFading = ({ stats }: QuizAnswers['getPowerCheckQuestions']) => stats?.fading ?? 0;

/** By endpoint: what its answer counts. */
const COUNTS: Record<string, [Kind, countIn: (answer: never) => number]> = {
  [getDueReviewQuestions.name]: ['mistakes', countMistakes],
  [getPowerCheckQuestions.name]: ['fading', countFading],
  [getDueRevisions.name]: ['revisions', dueIn],
  [getRevisionSchedule.name]: ['revisions', dueIn],
};

/** Screens also ask for one chapter, or by a time of their own. */
const isOfAll = (asked: unknown) =>
  Object.entries(Object(asked) as object).every(
    ([name, value]) => name === 'limit' || value === undefined || value === null,
  );

type Baseline = Partial<Record<Kind, number>>;

/** The most that were waiting on a day, by kind. */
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

/** The most reviews that were waiting on a day: what has gone since was made. Null until all are counted. */
export function reviewBaseline(day: string): number | null {
  const baseline = readBaseline(day);
  const counts = KINDS.map((kind) => baseline[kind] ?? NaN);
  const sum = counts.reduce((total, count) => total + count, 0);
  return Number.isNaN(sum) ? null : sum;
}

/** Notes what the service counts, whoever has asked, before a screen shows it. */
export const noteReviews: Middleware<object, CacheState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if (!isQueryAnswer(action)) return next(action);
    const { requestId, arg, baseQueryMeta } = action.meta;
    const count = COUNTS[arg.endpointName];
    // After a change of user or exam, an answer is no longer in the cache, nor of this one.
    const isAwaited = getState().baseApi.queries[arg.queryCacheKey]?.requestId === requestId;
    const isOurs = isAwaited && baseQueryMeta?.sentUnder === currentUserId();
    if (count && isOurs && !baseQueryMeta.fromOfflineCache && isOfAll(arg.originalArgs)) {
      const [kind, countIn] = count;
      noteCount(kind, countIn((action as unknown as { payload: never }).payload));
    }
    return next(action);
  };

/** Screens ask for one: none of them may take a count from before the answers for a new one. */
const APART = { limit: 2 };

const ASK: Record<Kind, () => unknown> = {
  mistakes: () => getDueReviewQuestions.initiate(APART, ASK_ANEW),
  fading: () => getPowerCheckQuestions.initiate(APART, ASK_ANEW),
  revisions: () => getDueRevisions.initiate(undefined, ASK_ANEW),
};

/** What each of them may be a review of. */
const REVIEWED = { answers: ['mistakes', 'fading'], revision: ['revisions'] } as const;

/**
 * Before answers or a revision leave, asks for what isn't counted yet: afterwards, the service leaves out what
 * they review. Nothing waits for the count: the app may end at any time, and answers count for the day they arrive.
 */
export function countReviews(
  dispatch: ThunkDispatch<unknown, unknown, UnknownAction>,
  before: keyof typeof REVIEWED,
): void {
  if (!currentUserId() || !isOnline()) return;
  const baseline = readBaseline(localDateKey());
  const missing = REVIEWED[before].filter((kind) => baseline[kind] === undefined);
  for (const kind of missing) dispatch(ASK[kind]() as never);
}
