import { baseApi } from '../core/requests/baseApi';
import type { QueryAnswers, QuestionQuery } from './shapes/bookmarks';

export const queryApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    createQuery: build.mutation<QueryAnswers['createQuery'], QuestionQuery>({
      query: (body) => ({ url: '/queries', method: 'POST', body }),
      invalidatesTags: ['MyQueries'],
    }),
    getMyQueries: build.query<QueryAnswers['getMyQueries'], { subTopicId: string }>({
      query: ({ subTopicId }) => ({ url: '/queries/my-queries', params: { subTopicId } }),
      providesTags: ['MyQueries'],
    }),
  }),
});

export const { useCreateQueryMutation } = queryApi;
