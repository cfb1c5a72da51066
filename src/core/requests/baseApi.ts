import type { ApiEndpointQuery, BaseQueryFn, QueryDefinition } from '@reduxjs/toolkit/query';
import { createApi } from '@reduxjs/toolkit/query/react';
import { baseQuery } from './baseQuery';
import { trackRequest } from './outcome';
import type { ApiError, ApiMeta, ApiRequest, EndpointOptions } from './types';

const TAG_TYPES = [
  'User',
  'Query',
  'Stats',
  'Categories',
  'DailyUpdates',
  'TestHistory',
  'UserStats',
  'Analytics',
  'DailyProgress',
  'StudyReport',
  'StudyHighlights',
  'StudyBookmarks',
  'BlockBookmarks',
  'BrainProgress',
  'GameProgress',
  'ArenaChallenge',
  'Bookmarks',
  'QuestionCounts',
  'StudyProgress',
  'Pins',
  'SyllabusPlan',
  'EbookLibrary',
  'Notes',
  'StickyNotes',
  'Habits',
  'FocusLogs',
  'FocusCountdowns',
  'AppUsage',
  'Countdowns',
  'SixMonthChallenge',
  'DailyQuiz',
  'DailyQuizPeriods',
  'WeeklyTest',
  'WeeklyTestProgress',
  'TimetableBlocks',
  'TimetableLogs',
  'Todos',
  'Notification',
  'NotificationCount',
  'DueReview',
  'PowerCheck',
  'RevisionSchedule',
  'MyQueries',
  'MyStudyMaterialQueries',
] as const;

export type TagType = (typeof TAG_TYPES)[number];

const send: typeof baseQuery = (request, api, options) => {
  const answer = baseQuery(request, api, options);
  return api.type === 'mutation' ? trackRequest(answer) : answer;
};

/** The one request client. Endpoint groups in src/api add their endpoints to it. */
export const baseApi = createApi({
  reducerPath: 'baseApi',
  baseQuery: send as BaseQueryFn<ApiRequest, unknown, ApiError, EndpointOptions, ApiMeta>,
  tagTypes: TAG_TYPES,
  // By default, invalidated queries are refetched only after all running ones: long, on a bad connection.
  invalidationBehavior: 'immediately',
  endpoints: () => ({}),
});

/**
 * For `initiate`: refetches whatever is cached, and keeps no subscription. `retainFor`, even of a second, keeps the last
 * answer while the request is in flight: an answer that leaves the cache aborts it.
 */
export const FORCE_REFETCH = { subscribe: false, forceRefetch: true, retainFor: 1 };

type Endpoints = Record<string, ApiEndpointQuery<QueryDefinition<any, any, any, any>, any>>;

/** For `dispatch`: refetches an entry of the request cache, also one that has failed. */
export const refetchEntry = (entry: { endpointName?: string; originalArgs?: unknown }) =>
  (baseApi.endpoints as Endpoints)[entry.endpointName!]!.initiate(
    entry.originalArgs,
    FORCE_REFETCH,
  );

export type CacheState = { baseApi: ReturnType<typeof baseApi.reducer> };

/** When a query was last sent. A screen's own `startedTimeStamp` may be older: it may not have rendered since. */
export const lastSentAt = (
  state: CacheState,
  { endpointName, originalArgs }: { endpointName?: string; originalArgs?: unknown },
): number | undefined =>
  endpointName
    ? (baseApi.endpoints as Endpoints)[endpointName]!.select(originalArgs)(state as never)
        .startedTimeStamp
    : undefined;

interface QueryAnswer {
  type: string;
  meta: {
    requestId: string;
    arg: { endpointName: string; originalArgs: unknown; queryCacheKey: string };
    baseQueryMeta?: ApiMeta;
  };
}

/** True for the action that brings the answer to any query. */
export const isQueryAnswer = (action: unknown): action is QueryAnswer =>
  (action as QueryAnswer).type === `${baseApi.reducerPath}/executeQuery/fulfilled`;

interface Step {
  name: 'pending' | 'fulfilled' | 'rejected';
  requestId: string;
  /** The service's fresh answer; absent when the phone answered from its caches. */
  answer?: unknown;
}

const STEP = /^baseApi\/execute(?:Query|Mutation)\/(pending|fulfilled|rejected)$/;

/** Which step of a query or mutation an action is, if any. */
export function requestStep(action: unknown): Step | undefined {
  const { type, meta, payload } = action as Partial<QueryAnswer> & { payload?: unknown };
  const name = STEP.exec(String(type))?.[1] as Step['name'] | undefined;
  if (!name || !meta) return undefined;
  const { fromOfflineCache, fromPublicCache } = meta.baseQueryMeta ?? {};
  const isFresh = name === 'fulfilled' && !fromOfflineCache && !fromPublicCache;
  return { name, requestId: meta.requestId, answer: isFresh ? payload : undefined };
}
