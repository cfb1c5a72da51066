/*
 * Adds the daily quiz requests to the shared API. A status answer does more than fill the cache:
 * it is stamped with its time, sets the service clock and notes the current window, from which
 * `dailyWindows` counts on while offline. Changing the plan invalidates both the status and the
 * list of periods. Questions are fetched by mutations, so each call sends a request instead of
 * reading a cached answer.
 */
import { baseApi } from '../core/requests/baseApi';
import type { Slice } from '../core/requests/query';
import type { ApiMeta } from '../core/requests/types';
import { noteServerTime } from '../core/serviceClock';
import { withAnsweredAt, type Answered } from './answeredAt';
import { noteWindow } from './dailyWindows';
import type { DailyQuestionsAsked, QuizAnswers } from './shapes/quiz';

export const dailyQuizApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDailyQuizStatus: build.query<QuizAnswers['getDailyQuizStatus'] & Answered, void>({
      query: () => ({ url: '/quiz/daily/status', cache: 'no-store' }),
      transformResponse(answer: QuizAnswers['getDailyQuizStatus'], meta: ApiMeta | undefined) {
        const status = withAnsweredAt(answer, meta);
        // The service's time is paired with `answeredAt`, so the stamp above has to come first.
        noteServerTime(answer.data?.serverTime, status.answeredAt);
        noteWindow(answer.data);
        return status;
      },
      providesTags: ['DailyQuiz'],
      // Even an equal answer must be a new object: the countdown to the next window restarts with each.
      structuralSharing: false,
    }),
    getDailyQuizQuestions: build.mutation<
      QuizAnswers['getDailyQuizQuestions'],
      DailyQuestionsAsked | void
    >({
      // Called without an argument, it still posts an empty object.
      query: (asked) => ({ url: '/quiz/daily/questions', method: 'POST', body: asked ?? {} }),
      extraOptions: { needsData: true },
    }),
    updateDailyQuizPlan: build.mutation<QuizAnswers['updateDailyQuizPlan'], object>({
      query: (plan) => ({ url: '/quiz/daily/plan', method: 'PUT', body: plan }),
      invalidatesTags: ['DailyQuiz', 'DailyQuizPeriods'],
    }),
    getDailyQuizPeriodHistory: build.query<
      QuizAnswers['getDailyQuizPeriodHistory'],
      (Slice & { filterCollectionName?: string }) | void
    >({
      query: (asked) => ({ url: '/quiz/daily/periods', params: { ...asked } }),
      // A limit of 5 alone gives `dailyPeriods-5--`. No argument and an empty object share
      // `dailyPeriods---`, and an offset of 0 counts as none.
      serializeQueryArgs: ({ queryArgs: asked }) =>
        `dailyPeriods-${asked?.limit || ''}-${asked?.offset || ''}-${asked?.filterCollectionName || ''}`,
      providesTags: ['DailyQuizPeriods'],
    }),
    getDailyQuizQuestionsForPeriod: build.mutation<
      QuizAnswers['getDailyQuizQuestionsForPeriod'],
      { periodIndex: number; dataName?: string; filterCollectionName?: string }
    >({
      query: (asked) => ({ url: '/quiz/daily/periods/questions', method: 'POST', body: asked }),
      extraOptions: { needsData: true },
    }),
  }),
});

export const {
  useGetDailyQuizStatusQuery,
  useGetDailyQuizQuestionsMutation,
  useGetDailyQuizQuestionsForPeriodMutation,
} = dailyQuizApi;
