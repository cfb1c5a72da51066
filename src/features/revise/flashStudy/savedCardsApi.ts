/*
 * Adds a query to the bookmark API that loads the identifiers of saved flash cards. Its result
 * carries the `Bookmarks` tag, so invalidating that tag makes it stale, and it leaves the cache
 * once no component uses it.
 */
import { bookmarkApi } from '../../../api/bookmarkApi';
import { savedIds } from '../../../api/savedIds';
import { requestedNow, type Asked } from '../../../questions/followBookmarks';

interface SavedCards extends Asked {
  ids: ReadonlySet<string>;
}

const savedCardsApi = bookmarkApi.injectEndpoints({
  endpoints: (build) => ({
    /** The saved cards of one subtopic, or all of them. */
    getSavedCards: build.query<
      SavedCards,
      { userId: string; mainTopic?: string; subTopic?: string }
    >({
      async queryFn(filter, _api, _extra, request) {
        // Taken before the request is awaited, so that it describes the moment of asking, not that
        // of the answer.
        const asked = requestedNow();
        const of = { ...filter, itemType: 'flashcard' } as const;
        const { data: ids, error } = await savedIds(request, of);
        return error ? { error } : { data: { ...asked, ids } };
      },
      providesTags: ['Bookmarks'],
      keepUnusedDataFor: 0,
    }),
  }),
});

export const { useGetSavedCardsQuery } = savedCardsApi;
