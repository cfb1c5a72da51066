import { baseApi } from '../core/requests/baseApi';
import type { QueryAnswers, QuestionQuery } from './shapes/bookmarks';

const MY_QUERIES = 'MyQueries';

export const queryApi = baseApi.enhanceEndpoints({ addTagTypes: [MY_QUERIES] }).injectEndpoints({
  endpoints: (build) => ({
    createQuery: build.mutation<QueryAnswers['createQuery'], QuestionQuery>({
      query: (body) => ({ url: '/queries', method: 'POST', body }),
      invalidatesTags: [MY_QUERIES],
    }),
    getMyQueries: build.query<QueryAnswers['getMyQueries'], { subTopicId: string }>({
      query: ({ subTopicId }) => ({ url: '/queries/my-queries', params: { subTopicId } }),
      providesTags: [MY_QUERIES],
    }),
  }),
});

export const { useCreateQueryMutation, useGetMyQueriesQuery } = queryApi;
