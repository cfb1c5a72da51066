import { localDateKey, msUntilLocalMidnight } from '../core/dates';
import { readSessionDataName } from '../core/examScope';
import { baseApi } from '../core/requests/baseApi';
import { publicCachedQueryFn, readPublicCache } from '../core/requests/publicCache';
import type { QuoteAnswers } from './shapes/home';

type Answer = QuoteAnswers['getQuoteOfTheDay'];

/** Another exam may have its quote in another language. */
const keyOf = (day: string | void) => `quote:${day || localDateKey()}:${readSessionDataName()}`;

export const quoteApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** The argument is a local day key; without one it is today's quote. */
    getQuoteOfTheDay: build.query<Answer, string | void>({
      queryFn: publicCachedQueryFn({
        cacheKey: keyOf,
        ttlMs: () => msUntilLocalMidnight(),
        request: (day) => ({ url: '/quotes/today', params: { date: day || localDateKey() } }),
      }),
      keepUnusedDataFor: 86_400,
      extraOptions: { needsData: false },
    }),
  }),
});

/** `kept` is the phone's copy, there in the first frame: the query gives the same copy only in a later one. */
export function useQuoteOfTheDay(day: string) {
  const { data, isLoading, isError } = quoteApi.useGetQuoteOfTheDayQuery(day);
  const kept = isLoading ? (readPublicCache(keyOf(day)) as Answer | null)?.data : undefined;
  return { quote: data?.data, kept, isLoading, isError };
}
