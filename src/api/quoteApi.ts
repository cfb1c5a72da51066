import { localDateKey, msUntilLocalMidnight } from '../core/dates';
import { readSessionDataName } from '../core/examScope';
import { baseApi } from '../core/requests/baseApi';
import { publicCachedQueryFn } from '../core/requests/publicCache';
import type { QuoteAnswers } from './shapes/home';

export const quoteApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** The argument is a local day key; without one it is today's quote. */
    getQuoteOfTheDay: build.query<QuoteAnswers['getQuoteOfTheDay'], string | void>({
      queryFn: publicCachedQueryFn({
        // Another exam may have its quote in another language.
        cacheKey: (day) => `quote:${day || localDateKey()}:${readSessionDataName()}`,
        ttlMs: () => msUntilLocalMidnight(),
        request: (day) => ({ url: '/quotes/today', params: { date: day || localDateKey() } }),
      }),
      keepUnusedDataFor: 86_400,
      extraOptions: { needsData: false },
    }),
  }),
});

export const { useGetQuoteOfTheDayQuery } = quoteApi;
