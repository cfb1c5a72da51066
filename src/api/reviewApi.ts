/*
 * Adds the queries for due questions, power checks, topics and memory figures to `baseApi`, and
 * corrects the lists for what was answered on the phone but isn't saved yet. The two question
 * lists are read through `readDue`, which picks the limit of each request. The `amendAnswers`
 * calls take waiting questions out of them and lower the counts, or set a chapter's figure to 0.
 * Hooks wrapped in `refetchStale` sit on top, and an unfiltered due list also updates the
 * reminder.
 */
import { listOf, recordsOf } from '../core/fields';
import { syncReminder } from '../core/notifications/reminders';
import { baseApi } from '../core/requests/baseApi';
import { nonEmpty } from '../core/requests/query';
import type { Answered } from './answeredAt';
import { amendAnswers } from './optimistic';
import { unsavedAnswers } from './questionsApi';
import { readDue } from './readDue';
import { AFTER_ANSWERS, refetchOnMount, refetchStale } from './refetch';
import type { Question } from './shapes/questions';
import type { QuizAnswers } from './shapes/quiz';

export interface LeftOut {
  /** The questions that `removeAnswered` has left out. */
  leftOut?: string[];
}

interface TopicsAsked {
  mainTopic?: string;
  topic?: string;
}

export const reviewApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDueReviewQuestions: build.query<
      QuizAnswers['getDueReviewQuestions'] & Answered,
      (TopicsAsked & { limit?: number; overdueDays?: number }) | void
    >({
      // A `queryFn` rather than a `query`, because one read may take several requests. The
      // callback must use the limit it is handed, not `asked.limit`: if eight removed questions
      // fill a request for 8, the next one asks for 32.
      queryFn: (asked, _api, _extra, request) =>
        readDue(asked?.limit ?? 20, (limit) =>
          request({
            url: '/quiz/due-review',
            params: {
              limit,
              ...nonEmpty({
                mainTopic: asked?.mainTopic,
                topic: asked?.topic,
                overdueDays: asked?.overdueDays,
              }),
            },
          }),
        ),
      providesTags: ['DueReview'],
      async onQueryStarted(asked, { queryFulfilled, requestId, getCacheEntry }) {
        // A failed query rejects `queryFulfilled`. Turned into undefined, it ends at the check of
        // `stats` below instead of rejecting this handler.
        const answer = await queryFulfilled.catch(() => undefined);
        const stats = answer?.data.stats;
        // After a change of user or exam, the answer isn't in the cache.
        if (!stats || getCacheEntry().requestId !== requestId) return;
        // The counts of a filtered list include removed questions that the filter hides.
        if (asked?.mainTopic || asked?.topic || asked?.overdueDays) return;
        void syncReminder(stats.dueNow ?? 0, stats.upcoming ?? 0, answer.meta?.fromOfflineCache);
      },
    }),
    getPowerCheckQuestions: build.query<
      QuizAnswers['getPowerCheckQuestions'] & Answered & LeftOut,
      (TopicsAsked & { limit?: number; days?: number | null }) | void
    >({
      queryFn: (asked, _api, _extra, request) =>
        readDue(asked?.limit ?? 20, (limit) =>
          request({
            url: '/quiz/power-check',
            params: {
              limit,
              days: asked?.days ?? undefined,
              ...nonEmpty({ mainTopic: asked?.mainTopic, topic: asked?.topic }),
            },
          }),
        ),
      providesTags: ['PowerCheck'],
    }),
    getWeakTopics: build.query<QuizAnswers['getWeakTopics'], { limit?: number } | void>({
      // Sharing the tag of the due list means that whatever invalidates that list invalidates
      // these topics as well.
      query: (asked) => ({ url: '/quiz/weak-topics', params: { limit: asked?.limit ?? 8 } }),
      providesTags: ['DueReview'],
      keepUnusedDataFor: 120,
    }),
    getStrongTopics: build.query<
      QuizAnswers['getStrongTopics'],
      { limit?: number; days?: number | null } | void
    >({
      query: (asked) => ({
        url: '/quiz/strong-topics',
        params: { limit: asked?.limit ?? 8, days: asked?.days ?? undefined },
      }),
      providesTags: ['PowerCheck'],
      keepUnusedDataFor: 120,
    }),
    getMemoryStats: build.query<QuizAnswers['getMemoryStats'], { days?: number | null } | void>({
      // Carries both tags, so a change to either kind of list invalidates these figures.
      query: (asked) => ({ url: '/quiz/memory-stats', params: { days: asked?.days ?? undefined } }),
      providesTags: ['DueReview', 'PowerCheck'],
      keepUnusedDataFor: 120,
    }),
  }),
});

/** Removes questions whose answers aren't saved yet, or they would be asked again. Gives their number. */
function removeAnswered(answer: { data?: { question: Question }[] } & LeftOut): number {
  const answered = unsavedAnswers();
  const ids = recordsOf(answer.data).map(({ question }) => question._id);
  // Only listed ids count: with a, b and other waiting and a, b and c listed, two are removed.
  const removed = ids.filter((id) => answered.has(id));
  if (removed.length) {
    answer.data = recordsOf(answer.data).filter(({ question }) => !answered.has(question._id));
    // Added to the earlier ids, because an answer that was amended before no longer lists those.
    answer.leftOut = [...listOf(answer.leftOut), ...removed];
  }
  // A second pass over the same answer gives 0, as the ids are gone from `data`. That keeps the
  // callers from lowering their count twice.
  return removed.length;
}

/** The chapters with unsaved answers: nobody knows how many of their questions are still due. */
function withUnsavedAnswers<Row extends { mainTopic: string; topic: string }>(
  rows: Row[] | undefined,
): Row[] {
  const answers = [...unsavedAnswers().values()];
  // Both names have to match, since two main topics may have a topic of the same name. Callers
  // write to these rows, so they must be the answer's own objects, not copies.
  return recordsOf(rows).filter(({ mainTopic, topic }) =>
    answers.some((answer) => answer.mainTopic === mainTopic && answer.topic === topic),
  );
}

// A count of 7 with two removed becomes 5, and it never falls below 0. A missing count stays
// missing, so it can't be mistaken for none due.
amendAnswers(reviewApi.endpoints.getDueReviewQuestions, (answer) => {
  const { stats } = answer;
  const removed = removeAnswered(answer);
  if (stats?.dueNow) stats.dueNow = Math.max(0, stats.dueNow - removed);
});
amendAnswers(reviewApi.endpoints.getPowerCheckQuestions, (answer) => {
  const { stats } = answer;
  const removed = removeAnswered(answer);
  if (stats?.fading) stats.fading = Math.max(0, stats.fading - removed);
});
// The row stays in the list; just its figure is replaced.
amendAnswers(reviewApi.endpoints.getWeakTopics, ({ data }) => {
  for (const row of withUnsavedAnswers(data)) row.dueNow = 0;
});
amendAnswers(reviewApi.endpoints.getStrongTopics, ({ data }) => {
  for (const row of withUnsavedAnswers(data)) row.fading = 0;
});
export const useGetMemoryStatsQuery = refetchStale(
  refetchOnMount(reviewApi.useGetMemoryStatsQuery),
  AFTER_ANSWERS,
);

interface Options {
  skip?: boolean;
}
/**
 * One row is enough, as the total is in `stats`. On mount, a cached answer older than 30 seconds
 * is fetched again.
 */
const useDueMistakes = (options?: Options) =>
  reviewApi.useGetDueReviewQuestionsQuery(
    { limit: 1 },
    // Home shares this cache entry, which may be hours or seconds old.
    { refetchOnMountOrArgChange: 30, ...options },
  );
const useFadingAnswers = (options?: Options) =>
  reviewApi.useGetPowerCheckQuestionsQuery({ limit: 1 }, options);

export const useDueMistakesQuery = refetchStale(useDueMistakes, AFTER_ANSWERS);
export const useFadingAnswersQuery = refetchStale(useFadingAnswers, AFTER_ANSWERS);
export const useGetWeakTopicsQuery = refetchStale(reviewApi.useGetWeakTopicsQuery, AFTER_ANSWERS);
export const useGetStrongTopicsQuery = refetchStale(
  reviewApi.useGetStrongTopicsQuery,
  AFTER_ANSWERS,
);

export const { useGetDueReviewQuestionsQuery, useGetPowerCheckQuestionsQuery } = reviewApi;
