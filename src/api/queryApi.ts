/*
 * Sends a report about a question and lists the user's own reports for a subtopic. Both endpoints
 * share one request for those reports: it fills the list, and it finds out whether a report was
 * saved. A sent report invalidates the list.
 */
import { comparableText } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { findIn } from './findIn';
import { recordsWith } from './sentValues';
import type { QueryAnswers, QuestionQuery } from './shapes/bookmarks';

/**
 * Picks out the `subTopicId` alone, so `createQuery` can pass its whole body.
 */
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
          findIn(requestOwn(body), (answer) =>
            recordsWith(body.query, answer).find((report) =>
              comparableText(report).includes(comparableText(body.questionId)),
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
