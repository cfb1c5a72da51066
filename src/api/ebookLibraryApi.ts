/*
 * Adds the query for the eBook library to the shared API. An answer stays cached for 300 seconds
 * after its last user has gone, and the exported hook refetches by the `ON_RETURN` rule.
 */
import { baseApi } from '../core/requests/baseApi';
import { nonEmpty } from '../core/requests/query';
import { ON_RETURN, refetchStale } from './refetch';
import type { EbookAnswers } from './shapes/home';

export const ebookLibraryApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getEbookLibrary: build.query<EbookAnswers['getEbookLibrary'], { dataName?: string } | void>({
      query: (asked) => ({ url: '/ebooks', params: nonEmpty(asked) }),
      providesTags: ['EbookLibrary'],
      keepUnusedDataFor: 300,
    }),
  }),
});

export const useGetEbookLibraryQuery = refetchStale(
  ebookLibraryApi.useGetEbookLibraryQuery,
  ON_RETURN,
);
