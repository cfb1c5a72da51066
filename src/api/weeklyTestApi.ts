/*
 * Adds the weekly test's requests to the shared `baseApi` and exports hooks for them. Queries
 * provide cache tags and the mutations invalidate them: asking for a paper marks the status as
 * outdated, and submitting one also marks progress, history and the statistics. Figures of the
 * status and the progress are rounded as they arrive, before they reach the cache.
 */
import { AFTER_ANSWERS, refetchStale } from './refetch';
import { WRITES } from '../core/offline/writeRules';
import { baseApi } from '../core/requests/baseApi';
import type { Slice } from '../core/requests/query';
import { withAnsweredAt, type Answered } from './answeredAt';
import type { QuizAnswers } from './shapes/quiz';
import type { WeeklyPaperAsked, WeeklySubmission } from './shapes/weekly';
import { wholeFigures } from './wholeFigures';

/**
 * Taken from the offline write rules, so that the request and its rule can't come to name
 * different paths.
 */
export const SUBMIT_PAPER = WRITES.weeklyPaper.path;

export const weeklyTestApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getWeeklyTestStatus: build.query<QuizAnswers['getWeeklyTestStatus'] & Answered, void>({
      query: () => ({ url: '/quiz/weekly/status', cache: 'no-store' }),
      // Rounds first and stamps afterwards, so that the stamp doesn't pass through the rounding.
      transformResponse: (answer, meta) =>
        withAnsweredAt<QuizAnswers['getWeeklyTestStatus']>(wholeFigures(answer), meta),
      providesTags: ['WeeklyTest'],
      structuralSharing: false,
    }),
    getWeeklyTestQuestions: build.mutation<
      QuizAnswers['getWeeklyTestQuestions'],
      WeeklyPaperAsked | void
    >({
      // Without an argument the body is still an empty object, not a missing one.
      query: (asked) => ({ url: '/quiz/weekly/questions', method: 'POST', body: asked ?? {} }),
      invalidatesTags: ['WeeklyTest'],
      extraOptions: { needsData: true },
    }),
    submitWeeklyTest: build.mutation<QuizAnswers['submitWeeklyTest'], WeeklySubmission>({
      query: (paper) => ({ url: SUBMIT_PAPER, method: 'POST', body: paper }),
      invalidatesTags: [
        'WeeklyTest',
        'WeeklyTestProgress',
        'TestHistory',
        'UserStats',
        'Analytics',
      ],
    }),
    getWeeklyTestProgress: build.query<
      QuizAnswers['getWeeklyTestProgress'],
      { weeks?: number } | void
    >({
      query: (asked) => ({ url: '/quiz/weekly/progress', params: { ...asked } }),
      transformResponse: wholeFigures,
      providesTags: ['WeeklyTestProgress'],
      keepUnusedDataFor: 120,
    }),
    getWeeklyTestHistory: build.query<QuizAnswers['getWeeklyTestHistory'], Slice | void>({
      query: (asked) => ({ url: '/quiz/weekly/history', params: { ...asked } }),
      // A limit of 20 without an offset gives `weeklyHistory-20-`. An offset of 0 gives the same
      // key, so both share one cache entry.
      serializeQueryArgs: ({ queryArgs: asked }) =>
        `weeklyHistory-${asked?.limit || ''}-${asked?.offset || ''}`,
      providesTags: ['WeeklyTestProgress'],
    }),
  }),
});

export const useGetWeeklyTestStatusQuery = refetchStale(
  weeklyTestApi.useGetWeeklyTestStatusQuery,
  AFTER_ANSWERS,
);

export const {
  useGetWeeklyTestQuestionsMutation,
  useSubmitWeeklyTestMutation,
  useGetWeeklyTestProgressQuery,
} = weeklyTestApi;
