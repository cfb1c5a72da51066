/*
 * Adds the brain quiz requests to the shared API. Both queries carry the tag that saving a result
 * invalidates, so progress and profile are asked for again after a save.
 */
import { AFTER_ANSWERS, refetchStale } from './refetch';
import { WRITES } from '../core/offline/writeRules';
import { baseApi } from '../core/requests/baseApi';
import type { BrainResult } from './shapes/brain';
import type { QuizAnswers } from './shapes/quiz';
import { wholeFigures } from './wholeFigures';

/**
 * Taken from the offline write rules, so that the request below and its rule share one path.
 */
export const SAVE_BRAIN_RESULT = WRITES.brainResult.path;

export const brainApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getBrainProgress: build.query<QuizAnswers['getBrainProgress'], void>({
      query: () => '/quiz/brain/progress',
      providesTags: ['BrainProgress'],
    }),
    getBrainProfile: build.query<QuizAnswers['getBrainProfile'], void>({
      query: () => '/quiz/brain/profile',
      transformResponse: wholeFigures,
      providesTags: ['BrainProgress'],
    }),
    saveBrainResult: build.mutation<QuizAnswers['saveBrainResult'], BrainResult>({
      query: (result) => ({ url: SAVE_BRAIN_RESULT, method: 'POST', body: result }),
      invalidatesTags: ['BrainProgress'],
    }),
  }),
});

/**
 * Wrapped apart from the profile hook, which is exported as it is and has no such refetching.
 */
export const useGetBrainProgressQuery = refetchStale(
  brainApi.useGetBrainProgressQuery,
  AFTER_ANSWERS,
);
export const { useGetBrainProfileQuery } = brainApi;
