/*
 * Adds the requests for exam countdowns to the shared API. Each change invalidates the list, and
 * an update also edits the cached list at once, so that screens needn't wait for the refetch.
 */
import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { findNew } from './findNew';
import { changeSnapshot, showAtOnce } from './optimistic';
import { refetchOnMount } from './refetch';
import type { CountdownAnswers, NewExamCountdown } from './shapes/organisers';

type List = CountdownAnswers['getExamCountdowns'];

export const countdownApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getExamCountdowns: build.query<List, void>({
      query: () => '/countdowns',
      providesTags: ['Countdowns'],
    }),
    createExamCountdown: build.mutation<CountdownAnswers['createExamCountdown'], NewExamCountdown>({
      query: (body) => ({
        url: '/countdowns',
        method: 'POST',
        body,
        findNew: findNew('/countdowns', 'getExamCountdowns', ({ data }: List) => data, body),
      }),
      invalidatesTags: ['Countdowns'],
    }),
    updateExamCountdown: build.mutation<
      CountdownAnswers['updateExamCountdown'],
      NewExamCountdown & { id: string }
    >({
      // `id` goes into the path only; the remaining fields are the body.
      query: ({ id, ...body }) => ({ url: path`/countdowns/${id}`, method: 'PUT', body }),
      invalidatesTags: ['Countdowns'],
      // An editor that is opened before the list is refetched shows what was saved.
      onQueryStarted({ id, ...change }, call) {
        // Looked up when a request starts: `countdownApi` has no value yet while its own endpoints
        // are being defined.
        const { getExamCountdowns } = countdownApi.endpoints;
        // Changes the entry in place and returns nothing. If the list lacks the id, the change
        // lands on a throwaway object and the list stays as it is.
        const edit = ({ data }: List) =>
          void Object.assign(recordsOf(data).find(({ _id }) => _id === id) ?? {}, change);
        void showAtOnce(call, getExamCountdowns, undefined, edit);
        // The snapshot is changed only once the service has accepted the update. The empty handler
        // keeps a failed request from becoming an unhandled rejection here.
        call.queryFulfilled.then(
          () => changeSnapshot(getExamCountdowns, edit),
          () => {},
        );
      },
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
