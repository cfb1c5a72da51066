/*
 * Declares the requests for a user's history, figures, practice questions and exam. Saving a test
 * invalidates tags under that user's id, so the entries of other users stay as they are. Long
 * topic lists are put together from several reads, and the list of exams comes through the public
 * cache. A choice of exam takes another way: its answer goes to the session and to `learnExam`,
 * which asks the service if the answer settles nothing.
 */
import { ownExam } from '../core/examScope';
import { WRITES } from '../core/offline/writeRules';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { publicCachedQueryFn } from '../core/requests/publicCache';
import { nonEmpty } from '../core/requests/query';
import type { ApiError } from '../core/requests/types';
import { NOT_SENT } from '../core/requests/waitForExam';
import { setSelectedExam } from '../core/session/authSlice';
import { currentUserId } from '../core/session/session';
import { withAnsweredAt, type Answered } from './answeredAt';
import { serviceDay } from '../core/dates';
import { authApi } from './authApi';
import { learnExam } from './otherExam';
import { readRows } from './readRows';
import { AFTER_ANSWERS, refetchOnMount, refetchStale } from './refetch';
import type {
  ExamChoice,
  PerformerRow,
  ProfileAnswers,
  QuestionFilters,
  RandomQuestionsAsked,
  TestEntry,
} from './shapes/profile';
import { wholeFigures } from './wholeFigures';

/**
 * Shared by `getUserHistory` and `getTestHistory`, which sort by different fields unless told
 * otherwise: `attemptedAt` for the first, `createdAt` for the second.
 */
interface HistoryAsked {
  userId: string;
  mainTopic?: string;
  topic?: string;
  subTopicId?: string;
  page?: number;
  limit?: number;
  sortBy?: string;
  order?: 'asc' | 'desc';
}

type Analytics = ProfileAnswers['getDetailedAnalytics'];

/**
 * The user id goes into the path, and the other fields go into the query string.
 */
interface AnalyticsAsked {
  userId: string;
  include?: 'hierarchical' | 'performers';
  /** 'all' is for the section "topics". */
  limit?: number | 'all';
  /**
   * With the limit 'all', reading starts here and each further read adds the rows seen so far.
   */
  offset?: number;
  section?: 'mainTopics' | 'topics' | 'subtopics';
  mainTopic?: string;
  type?: string;
  level?: 'subjects' | 'topics' | 'subtopics';
  parentId?: string;
  sortBy?: 'accuracy' | 'solved';
  order?: 'asc' | 'desc';
}

/** Lists are texts joined by commas. */
interface CustomTestAsked {
  userId: string;
  subjects?: string;
  limit?: number;
  distribution: 'equal' | 'perSubject';
  /** One for each subject, in their order. */
  counts?: string;
}

/** Saves a finished test, unless it is a weekly paper. */
export const SAVE_TEST = WRITES.test.path;

/**
 * In milliseconds, while `keepUnusedDataFor` counts seconds.
 */
const EXAMS_KEPT_MS = 3 * 60 * 60 * 1000;
/** More topics than any syllabus has. */
const ALL_TOPICS = 5_000;

/** The service may leave out a count of 0. */
const NO_QUESTIONS = { wrong: 0, correct: 0, weak: 0, undone: 0 };

export const profileApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getUserHistory: build.query<ProfileAnswers['getUserHistory'], HistoryAsked>({
      // The filters go out as they were given, while `getTestHistory` passes its own through
      // `nonEmpty`.
      query: ({ page = 1, limit = 20, sortBy = 'attemptedAt', order = 'desc', ...asked }) => ({
        url: '/profile/history',
        params: { ...asked, page, limit, sortBy, order },
      }),
    }),
    getUserStats: build.query<ProfileAnswers['getUserStats'], string>({
      query: (userId) => path`/profile/stats/${userId}`,
      providesTags: (_answer, _error, userId) => [{ type: 'UserStats', id: userId }],
    }),
    getDetailedAnalytics: build.query<Analytics, AnalyticsAsked>({
      // The limit 'all' exists only in the app: it is turned into several reads with a number as
      // limit. Any other limit, or none, makes a single request whose answer is returned whole.
      async queryFn({ userId, ...asked }, _api, _extra, request) {
        const url = path`/profile/analytics/${userId}`;
        if (asked.limit !== 'all')
          return (await request({ url, params: nonEmpty(asked) })) as { data: Analytics };
        // `ALL_TOPICS` is the number of rows wanted, so it must stay above the longest list, or
        // the end would be cut off.
        const read = await readRows<Analytics, PerformerRow>({
          limit: ALL_TOPICS,
          // With an offset of 40 and 100 rows seen, the next read starts at 140. `offset` and
          // `limit` must follow the spread, which would otherwise put back the caller's offset and
          // the text 'all'.
          ask: (size, seen) => {
            const offset = (asked.offset ?? 0) + seen;
            return request({ url, params: nonEmpty({ ...asked, offset, limit: size }) });
          },
          // Both readers look at `allPerformers` alone, so the limit 'all' suits only requests
          // whose answer has that part.
          rowsOf: ({ analytics }) => analytics?.allPerformers?.topics,
          hasMore: ({ analytics }) => analytics?.allPerformers?.hasMoreTopics,
        });
        // Rows read before the failure are not passed on: a list cut short would look like a
        // complete one.
        if (read.error) return read;
        // Built anew from the joined rows: the last answer holds only its own topics, and its
        // `hasMoreTopics` tells nothing about the whole list. Other parts of the analytics are
        // left out.
        return { data: { analytics: { allPerformers: { topics: read.rows } } }, meta: read.meta };
      },
      providesTags: (_answer, _error, { userId }) => [{ type: 'Analytics', id: userId }],
    }),

    getRandomQuestions: build.query<ProfileAnswers['getRandomQuestions'], RandomQuestionsAsked>({
      // A set is dropped as soon as nothing uses it, so that a later request for the same filters
      // deals new questions.
      query: ({ userId, ...params }) => ({
        url: path`/profile/random-questions/${userId}`,
        params,
      }),
      keepUnusedDataFor: 0,
    }),
    getRandomQuestionCounts: build.query<
      ProfileAnswers['getRandomQuestionCounts'],
      QuestionFilters & { userId: string }
    >({
      query: ({ userId, ...filters }) => ({
        url: path`/profile/random-question-counts/${userId}`,
        params: { ...nonEmpty(filters) },
      }),
      // The zeros come first, so that counts from the service replace them: { wrong: 3 } becomes 3
      // wrong and 0 for the other three. An answer without `data` gives four zeros.
      transformResponse: ({ data, ...answer }: ProfileAnswers['getRandomQuestionCounts']) => ({
        ...answer,
        data: { ...NO_QUESTIONS, ...data },
      }),
      // Every saved answer moves a question to another pool.
      providesTags: ['DueReview'],
      keepUnusedDataFor: 30,
    }),
    /** Deals another set at each call: `excludeIds` are those already shown. */
    postRandomQuestions: build.mutation<
      ProfileAnswers['postRandomQuestions'],
      RandomQuestionsAsked & { excludeIds?: string[]; dataName?: string }
    >({
      // The filters and `excludeIds` travel in the body, which has room for a long list of ids
      // where a URL may not.
      query: ({ userId, limit = 50, ...asked }) => ({
        url: path`/profile/random-questions/${userId}`,
        method: 'POST',
        body: { ...asked, limit },
      }),
      extraOptions: { needsData: true },
    }),
    getCustomTestQuestions: build.query<ProfileAnswers['getCustomTestQuestions'], CustomTestAsked>({
      query: ({ userId, ...params }) => ({ url: path`/profile/custom-test/${userId}`, params }),
      keepUnusedDataFor: 0,
    }),

    saveTestHistory: build.mutation<ProfileAnswers['saveTestHistory'], TestEntry>({
      // The path comes from the rules for offline writes, so the two can't drift apart.
      query: (test) => ({ url: SAVE_TEST, method: 'POST', body: test }),
      // Neither the answer nor the error is looked at, so these entries are refreshed after a
      // failed save, too: it may have reached the service all the same.
      invalidatesTags: (_answer, _error, { userId: id }) => [
        { type: 'TestHistory', id },
        { type: 'UserStats', id },
        { type: 'Analytics', id },
        { type: 'DailyProgress', id },
      ],
    }),
    getTestHistory: build.query<
      ProfileAnswers['getTestHistory'],
      HistoryAsked & { /** The content type, such as "subject". */ type?: string }
    >({
      // Page, limit and sorting go out with each request. The filters, `type` among them, pass
      // through `nonEmpty` first.
      query: ({
        userId,
        page = 1,
        limit = 20,
        sortBy = 'createdAt',
        order = 'desc',
        ...filters
      }) => ({
        url: path`/profile/test-history/${userId}`,
        params: { page, limit, sortBy, order, ...nonEmpty(filters) },
      }),
      providesTags: (_answer, _error, { userId }) => [{ type: 'TestHistory', id: userId }],
      keepUnusedDataFor: 30,
    }),
    getDailyTestProgress: build.query<
      ProfileAnswers['getDailyTestProgress'] & Answered,
      { userId: string; days?: number }
    >({
      // Only a missing `days` becomes 30: `??` would let a 0 through.
      query: ({ userId, days }) => ({
        url: path`/profile/daily-progress/${userId}`,
        params: { days: days ?? 30 },
      }),
      transformResponse: withAnsweredAt,
      providesTags: (_answer, _error, { userId }) => [{ type: 'DailyProgress', id: userId }],
    }),
    getPacingInsights: build.query<ProfileAnswers['getPacingInsights'], void>({
      // Has no tag, so a saved test doesn't invalidate it. Its hook below is wrapped with
      // `AFTER_ANSWERS` instead.
      query: () => '/profile/pacing',
      transformResponse: wholeFigures,
      keepUnusedDataFor: 120,
    }),

    getAvailableExams: build.query<ProfileAnswers['getAvailableExams'], void>({
      queryFn: publicCachedQueryFn({
        cacheKey: 'exams',
        ttlMs: EXAMS_KEPT_MS,
        request: '/profile/exams',
      }),
      keepUnusedDataFor: 300,
    }),
    /** Invalidates nothing: another exam resets the whole cache, and screens would ask twice. */
    updateExamContext: build.mutation<ProfileAnswers['updateExamContext'], ExamChoice>({
      query: (exam) => ({
        url: '/auth/update-context',
        method: 'PUT',
        body: exam,
        supersedes: true,
      }),
      // Runs as soon as the choice is sent. The order matters: reads of the current user are
      // dropped first, then the exam check starts, and the session changes only when the answer
      // has come.
      async onQueryStarted(_exam, { dispatch, queryFulfilled }) {
        /** An answer to a request from before the choice may still name the previous exam. */
        const dropAnswer = () =>
          dispatch(authApi.util.getRunningQueryThunk('getCurrentUser', undefined))?.abort();
        // Stops a read that was already running when the choice was made.
        dropAnswer();
        // Gives an object in each case and doesn't reject: an empty one if the answer named an
        // exam, otherwise one with the error that makes `learnExam` ask.
        async function noteExam() {
          try {
            const { data, meta } = await queryFulfilled;
            // Another read may have started while the choice was in flight. It has to go before
            // the exam is set, or its older answer could put the previous one back.
            dropAnswer();
            const exam = ownExam(data.user);
            // Somebody else may have signed in meanwhile.
            if (exam && meta?.sentUnder === currentUserId()) dispatch(setSelectedExam(exam));
            // An answer that names no exam doesn't tell what was saved: `learnExam` then asks the service.
            return exam ? {} : { error: NOT_SENT };
          } catch (reason) {
            // Even after a refusal, an earlier choice may have arrived: `learnExam` asks the service.
            return reason as { error: ApiError };
          }
        }
        // `noteExam()` is passed on as a running promise. Awaiting it first would start the check
        // only after the answer, and content requested in between wouldn't wait for the new exam.
        await learnExam(dispatch, noteExam());
      },
    }),
  }),
});

export const useGetUserStatsQuery = refetchStale(
  refetchOnMount(profileApi.useGetUserStatsQuery),
  AFTER_ANSWERS,
);
export const useGetDetailedAnalyticsQuery = refetchStale(
  refetchOnMount(profileApi.useGetDetailedAnalyticsQuery),
  AFTER_ANSWERS,
);
/** Its days are those of the service's calendar. */
export const useGetDailyTestProgressQuery = refetchStale(
  refetchOnMount(profileApi.useGetDailyTestProgressQuery),
  { ...AFTER_ANSWERS, dayOf: serviceDay },
);
export const useGetPacingInsightsQuery = refetchStale(
  refetchOnMount(profileApi.useGetPacingInsightsQuery),
  AFTER_ANSWERS,
);
/**
 * Unlike the four hooks above, this one has no `refetchOnMount`, so a screen may open with cached
 * counts, which are kept for 30 seconds after their last use.
 */
export const useGetRandomQuestionCountsQuery = refetchStale(
  profileApi.useGetRandomQuestionCountsQuery,
  AFTER_ANSWERS,
);

/**
 * The lazy hooks ask only when their trigger is called, so opening a screen deals no questions.
 */
export const {
  useLazyGetRandomQuestionsQuery,
  usePostRandomQuestionsMutation,
  useLazyGetCustomTestQuestionsQuery,
  useSaveTestHistoryMutation,
  useGetTestHistoryQuery,
  useGetAvailableExamsQuery,
} = profileApi;
