import { baseApi } from '../core/requests/baseApi';
import type { SearchAnswers } from './shapes/notes';

export const searchApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** Finds topics of the syllabus and the user's own notes. */
    globalSearch: build.query<SearchAnswers['globalSearch'], { q: string; limit?: number }>({
      query: ({ q, limit = 8 }) => ({ url: '/search', params: { q, limit } }),
      // Notes are renamed and deleted above the list that found them.
      providesTags: ['Notes'],
      keepUnusedDataFor: 30,
    }),
  }),
});

export const { useGlobalSearchQuery } = searchApi;
