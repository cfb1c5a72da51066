import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { findIn, isLike } from './findIn';
import { refetchOnMount } from './refetch';
import type { CountdownAnswers, NewExamCountdown } from './shapes/organisers';

export const countdownApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getExamCountdowns: build.query<CountdownAnswers['getExamCountdowns'], void>({
      query: () => '/countdowns',
      providesTags: ['Countdowns'],
    }),
    createExamCountdown: build.mutation<CountdownAnswers['createExamCountdown'], NewExamCountdown>({
      query: (body) => ({
        url: '/countdowns',
        method: 'POST',
        body,
        findAnswer: findIn('/countdowns', ({ data }: CountdownAnswers['getExamCountdowns']) =>
          recordsOf(data).find((countdown) => isLike(countdown, body)),
        ),
      }),
      invalidatesTags: ['Countdowns'],
    }),
    updateExamCountdown: build.mutation<
      CountdownAnswers['updateExamCountdown'],
      NewExamCountdown & { id: string }
    >({
      query: ({ id, ...body }) => ({ url: path`/countdowns/${id}`, method: 'PUT', body }),
      invalidatesTags: ['Countdowns'],
    }),
    deleteExamCountdown: build.mutation<CountdownAnswers['deleteExamCountdown'], string>({
      query: (id) => ({ url: path`/countdowns/${id}`, method: 'DELETE' }),
      invalidatesTags: ['Countdowns'],
    }),
  }),
});

export const useGetExamCountdownsQuery = refetchOnMount(countdownApi.useGetExamCountdownsQuery);
export const {
  useCreateExamCountdownMutation,
  useUpdateExamCountdownMutation,
  useDeleteExamCountdownMutation,
} = countdownApi;
