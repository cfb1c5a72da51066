import { baseApi } from '../core/requests/baseApi';
import type { SearchAnswers } from './shapes/notes';

export const searchApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** Finds topics of the syllabus and the user's own notes. */
    globalSearch: build.query<SearchAnswers['globalSearch'], { q: string; limit?: number }>({
      query: ({ q, limit = 8 }) => ({ url: '/search', params: { q, limit } }),
      // A note can be renamed or deleted on a screen above the results: these are then refetched.
      providesTags: ['Notes'],
      keepUnusedDataFor: 30,
    }),
  }),
});

export const { useGlobalSearchQuery } = searchApi;
