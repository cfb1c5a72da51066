import { localDateKey } from '../core/dates';
import { baseApi } from '../core/requests/baseApi';
import { WEEK_START } from '../core/telemetry/appUsage';
import { ON_RETURN, refetchStale } from './refetch';
import type { AppUsageAnswers, UsageHistoryAsked } from './shapes/home';

/** The service counts days and weeks by the phone's calendar. */
const calendar = () => ({ today: localDateKey(), weekStart: WEEK_START });

export const appUsageApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getAppUsageSummary: build.query<AppUsageAnswers['getAppUsageSummary'], void>({
      query: () => ({ url: '/app-usage/summary', params: calendar() }),
      providesTags: ['AppUsage'],
    }),
    getAppUsageHistory: build.query<
      AppUsageAnswers['getAppUsageHistory'],
      UsageHistoryAsked | void
    >({
      query: (asked) => ({
        url: '/app-usage/history',
        params: {
          ...calendar(),
          granularity: asked?.granularity ?? 'day',
          from: asked?.from || undefined,
          to: asked?.to || undefined,
        },
      }),
      providesTags: ['AppUsage'],
    }),
  }),
});

export const useGetAppUsageHistoryQuery = refetchStale(
  appUsageApi.useGetAppUsageHistoryQuery,
  ON_RETURN,
);
export const { useGetAppUsageSummaryQuery } = appUsageApi;
