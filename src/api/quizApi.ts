import { baseApi } from '../core/requests/baseApi';

export interface DailyQuizStatus {
  /** Grows by one with each daily window; absent when there is none. */
  periodIndex?: number;
}

export const quizApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDailyQuizStatus: build.query<{ success: true; data?: DailyQuizStatus }, void>({
      query: () => ({ url: '/quiz/daily/status', cache: 'no-store' }),
      providesTags: ['DailyQuiz'],
      // Equal answers are new ones too: what counts down to the next window starts again from each.
      structuralSharing: false,
    }),
  }),
});

export const { useGetDailyQuizStatusQuery } = quizApi;
