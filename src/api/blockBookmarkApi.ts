import { listOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { findIn } from './findIn';
import { readRows } from './readRows';
import type { WantedBookmark } from './shapes/bookmarks';
import type { BlockBookmarkAnswers, BlockBookmarkToggle, BoxKind, SavedBox } from './shapes/feed';

interface SavedBoxesAsked {
  limit?: number;
  skip?: number;
  kind?: BoxKind;
}

/** The service's identifier of a saved box. */
export const blockBookmarkKey = (kind: BoxKind, subTopicId: string, blockIndex: number): string =>
  `${kind}:${subTopicId}:${blockIndex}`;

const requestStatus = (items: { subTopicId: string }[]) => ({
  url: '/block-bookmarks/status',
  method: 'POST',
  body: { items },
});

export const blockBookmarkApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    toggleBlockBookmark: build.mutation<
      BlockBookmarkAnswers['toggleBlockBookmark'],
      BlockBookmarkToggle & WantedBookmark
    >({
      query: ({ isSaved, ...box }) => ({
        url: '/block-bookmarks/toggle',
        method: 'POST',
        body: box,
        ifInDoubt: findIn(
          requestStatus([{ subTopicId: box.subTopicId }]),
          ({ saved }: BlockBookmarkAnswers['getBlockBookmarkStatus']) =>
            listOf(saved).includes(blockBookmarkKey(box.kind, box.subTopicId, box.blockIndex)) ===
            isSaved,
        ),
      }),
      invalidatesTags: ['BlockBookmarks'],
    }),
    getBlockBookmarks: build.query<
      BlockBookmarkAnswers['getBlockBookmarks'],
      SavedBoxesAsked | void
    >({
      async queryFn(asked, _api, _extra, request) {
        const { limit = 20, skip = 0, kind } = asked ?? {};
        const read = await readRows<BlockBookmarkAnswers['getBlockBookmarks'], SavedBox>({
          limit,
          ask: (size, seen) => {
            const params = { limit: Math.min(limit - seen, size), skip: skip + seen, kind };
            return request({ url: '/block-bookmarks', params });
          },
          rowsOf: ({ data }) => data,
          hasMore: ({ hasMore }) => hasMore,
        });
        return read.error ? read : { data: { ...read.answer, data: read.rows }, meta: read.meta };
      },
      providesTags: ['BlockBookmarks'],
    }),
    /** Which boxes of these subtopics are saved. */
    getBlockBookmarkStatus: build.mutation<
      BlockBookmarkAnswers['getBlockBookmarkStatus'],
      { subTopicId: string }[]
    >({
      query: requestStatus,
      extraOptions: { needsData: true },
    }),
  }),
});

export const { useGetBlockBookmarksQuery } = blockBookmarkApi;
