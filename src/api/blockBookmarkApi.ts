import { baseApi } from '../core/requests/baseApi';
import type { BlockBookmarkAnswers, BlockBookmarkToggle, BoxKind } from './shapes/feed';

interface SavedBoxesAsked {
  limit?: number;
  skip?: number;
  kind?: BoxKind;
}

export const blockBookmarkApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    toggleBlockBookmark: build.mutation<
      BlockBookmarkAnswers['toggleBlockBookmark'],
      BlockBookmarkToggle
    >({
      query: (body) => ({ url: '/block-bookmarks/toggle', method: 'POST', body }),
      invalidatesTags: ['BlockBookmarks'],
    }),
    getBlockBookmarks: build.query<
      BlockBookmarkAnswers['getBlockBookmarks'],
      SavedBoxesAsked | void
    >({
      query: (asked) => ({
        url: '/block-bookmarks',
        params: {
          limit: asked?.limit ?? 20,
          skip: asked?.skip ?? 0,
          kind: asked?.kind || undefined,
        },
      }),
      providesTags: ['BlockBookmarks'],
    }),
    /** Which boxes of these subtopics are saved. */
    getBlockBookmarkStatus: build.mutation<
      BlockBookmarkAnswers['getBlockBookmarkStatus'],
      { subTopicId: string }[]
    >({
      query: (items) => ({ url: '/block-bookmarks/status', method: 'POST', body: { items } }),
    }),
  }),
});

export const { useGetBlockBookmarksQuery } = blockBookmarkApi;
