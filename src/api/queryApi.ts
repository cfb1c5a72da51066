import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { findIn, hasSentValues } from './findIn';
import type { QueryAnswers, QuestionQuery } from './shapes/bookmarks';

const requestOwn = ({ subTopicId }: { subTopicId: string }) => ({
  url: '/queries/my-queries',
  params: { subTopicId },
});

export const queryApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    createQuery: build.mutation<QueryAnswers['createQuery'], QuestionQuery>({
      query: (body) => ({
        url: '/queries',
        method: 'POST',
        body,
        // A report with the same question and text will do: nobody needs a duplicate.
        findNew: () =>
          findIn(requestOwn(body), ({ data }: QueryAnswers['getMyQueries']) =>
            recordsOf(data as QuestionQuery[]).find((sent) =>
              hasSentValues(sent, { questionId: body.questionId, query: body.query }),
            ),
          ),
      }),
      invalidatesTags: ['MyQueries'],
    }),
    getMyQueries: build.query<QueryAnswers['getMyQueries'], { subTopicId: string }>({
      query: requestOwn,
      providesTags: ['MyQueries'],
    }),
  }),
});

export const { useCreateQueryMutation } = queryApi;
