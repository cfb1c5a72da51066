/*
 * Adds the feed's requests to the shared `baseApi`: dealing cards, listing subjects, reporting
 * seen cards and reading stats. Subjects are cached under a data name, and the name in the answer
 * is held against that key before the list is handed on. Their query is the one endpoint exported
 * as a hook here.
 */
import { listOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { otherExamError } from './otherExam';
import type { FeedAnswers, FeedAsked, FeedSubject, SeenReport } from './shapes/feed';

export const feedApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** Deals new cards at every call: a mutation, so that nothing is cached. */
    getFeedPage: build.mutation<FeedAnswers['getFeedPage'], FeedAsked | void>({
      query: (asked) => ({ url: '/feed', method: 'POST', body: asked ?? {} }),
      extraOptions: { needsData: true },
    }),
    /** The argument is the session's data name: it keys the entry and is not sent. */
    getFeedSubjects: build.query<FeedSubject[], string>({
      async queryFn(dataName, api, _extra, request) {
        const { data, error, meta } = await request('/feed/subjects');
        const answer = data as FeedAnswers['getFeedSubjects'] | undefined;
        // The request's own error goes first. `otherExamError` is awaited only without one, with
        // the answer's data name beside the name that was asked for.
        const failure =
          error ?? (await otherExamError(api, 'Feed subjects', answer?.dataName, dataName));
        if (failure) return { error: failure, meta };
        return { data: listOf(answer?.data), meta };
      },
      keepUnusedDataFor: 1_800,
      extraOptions: { needsData: false },
    }),
    recordFeedSeen: build.mutation<FeedAnswers['recordFeedSeen'], SeenReport[]>({
      query: (items) => ({ url: '/feed/seen', method: 'POST', body: { items } }),
    }),
    getFeedStats: build.query<FeedAnswers['getFeedStats'], void>({
      query: () => '/feed/stats',
      keepUnusedDataFor: 30,
    }),
  }),
});

export const { useGetFeedSubjectsQuery } = feedApi;
