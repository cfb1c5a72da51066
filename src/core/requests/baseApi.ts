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
  // By default a change would wait for every running read, which on a bad connection is for long.
  invalidationBehavior: 'immediately',
  endpoints: () => ({}),
});

/** For `initiate`: asks the service, whatever is cached, and keeps no subscription. */
export const ASK_ANEW = { subscribe: false, forceRefetch: true };

type Endpoints = Record<string, ApiEndpointQuery<QueryDefinition<any, any, any, any>, any>>;

/** For `dispatch`: asks anew for an answer that the cache holds, or has failed to get. */
export const askAnew = (entry: { endpointName?: string; originalArgs?: unknown }) =>
  (baseApi.endpoints as Endpoints)[entry.endpointName!]!.initiate(entry.originalArgs, ASK_ANEW);

export type CacheState = { baseApi: ReturnType<typeof baseApi.reducer> };

/** When an answer was last asked for. Screens that show it may not have been drawn since. */
export const lastAsked = (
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

/** True for the action that brings the answer of a query, whichever it is. */
export const isQueryAnswer = (action: unknown): action is QueryAnswer =>
  (action as QueryAnswer).type === `${baseApi.reducerPath}/executeQuery/fulfilled`;

interface Step {
  name: 'pending' | 'fulfilled' | 'rejected';
  requestId: string;
  /** What the service has just said; nothing when the phone answered in its place. */
  answer?: unknown;
}

const STEP = /^baseApi\/execute(?:Query|Mutation)\/(pending|fulfilled|rejected)$/;

/** Which step of a request, query or mutation, an action is. */
export function requestStep(action: unknown): Step | undefined {
  const { type, meta, payload } = action as Partial<QueryAnswer> & { payload?: unknown };
  const name = STEP.exec(String(type))?.[1] as Step['name'] | undefined;
  if (!name || !meta) return undefined;
  const { fromOfflineCache, fromPublicCache } = meta.baseQueryMeta ?? {};
  const isFresh = name === 'fulfilled' && !fromOfflineCache && !fromPublicCache;
  return { name, requestId: meta.requestId, answer: isFresh ? payload : undefined };
}
