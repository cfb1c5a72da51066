/*
 * Adds a cached read of `/updates` to the shared API and exports its hook, wrapped in two refetch
 * rules.
 */
import { baseApi } from '../core/requests/baseApi';
import { DAILY, refetchOnFocus, refetchStale } from './refetch';
import type { UpdateAnswers } from './shapes/home';

export const updatesApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDailyUpdates: build.query<UpdateAnswers['getDailyUpdates'], void>({
      // The answer stays cached for 300 seconds after its last subscriber has gone.
      query: () => '/updates',
      providesTags: ['DailyUpdates'],
      keepUnusedDataFor: 300,
    }),
  }),
});

export const useGetDailyUpdatesQuery = refetchStale(
  refetchOnFocus(updatesApi.useGetDailyUpdatesQuery),
  DAILY,
);
