import { localDateKey, msUntilLocalMidnight } from '../core/dates';
import { baseApi } from '../core/requests/baseApi';
import { publicCachedQueryFn } from '../core/requests/publicCache';
import type { QuoteAnswers } from './shapes/home';

export const quoteApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** The argument is a local day key; without one it is today's quote. */
    getQuoteOfTheDay: build.query<QuoteAnswers['getQuoteOfTheDay'], string | void>({
      queryFn: publicCachedQueryFn({
        cacheKey: (day) => `quote:${day || localDateKey()}`,
        ttlMs: () => msUntilLocalMidnight(),
        request: (day) => ({ url: '/quotes/today', params: { date: day || localDateKey() } }),
      }),
      keepUnusedDataFor: 86_400,
    }),
  }),
});

export const { useGetQuoteOfTheDayQuery } = quoteApi;
