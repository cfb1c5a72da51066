import type { Middleware, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { localDateKey } from '../core/dates';
import { EXAM_KEYS } from '../core/examKeys';
import { isRecord, listOf } from '../core/fields';
import { kv, tryStore } from '../core/kv';
import { isOnline } from '../core/offline/connectivity';
import { FORCE_REFETCH, isQueryAnswer, type CacheState } from '../core/requests/baseApi';
import { currentUserId } from '../core/session/session';
import { reviewApi } from './reviewApi';
import { revisionScheduleApi } from './revisionScheduleApi';
import type { QuizAnswers } from './shapes/quiz';
import type { RevisionScheduleAnswers } from './shapes/study';

// How many reviews a day began with. The service only says how many are left, so the phone notes the number
// before the first review.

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

/** Whether an answer counts all reviews: screens also ask for one chapter, or for another period. */
const isComplete = (asked: unknown) =>
  Object.entries(Object(asked) as object).every(
    ([name, value]) => name === 'limit' || value === undefined || value === null,
  );

type Baseline = Partial<Record<Kind, number>>;

/** The highest number of due reviews on a day, by kind. */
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

/** The reviews a day began with: the most that were due, as each one done lowers it. Null until all are counted. */
export function reviewBaseline(day: string): number | null {
  const baseline = readBaseline(day);
  const counts = KINDS.map((kind) => baseline[kind] ?? NaN);
  const sum = counts.reduce((total, count) => total + count, 0);
  return Number.isNaN(sum) ? null : sum;
}

/** Notes the number in every answer, whichever screen asked, before it is shown. */
export const noteReviews: Middleware<object, CacheState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    if (!isQueryAnswer(action)) return next(action);
    const { requestId, arg, baseQueryMeta } = action.meta;
    const count = COUNTS[arg.endpointName];
    // A late answer after a change of user or exam belongs to the previous one.
    const isAwaited = getState().baseApi.queries[arg.queryCacheKey]?.requestId === requestId;
    const isOurs = isAwaited && baseQueryMeta?.sentUnder === currentUserId();
    if (count && isOurs && !baseQueryMeta.fromOfflineCache && isComplete(arg.originalArgs)) {
      const [kind, countIn] = count;
      noteCount(kind, countIn((action as unknown as { payload: never }).payload));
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
