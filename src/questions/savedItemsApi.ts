import { bookmarkApi } from '../api/bookmarkApi';
import { savedIds, type SavedAsked } from '../api/savedIds';
import type { WaitingFlip } from '../api/shapes/quiz';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import type { AppThunk } from '../core/requests/useThunkDispatch';
import { requestedNow, type Asked } from './followBookmarks';
import { flipsToMake } from './queuedBatch';

interface SavedItems extends Asked {
  /** With the user's notes. */
  ids: ReadonlyMap<string, string>;
}

const savedItemsApi = bookmarkApi.injectEndpoints({
  endpoints: (build) => ({
    getSavedItems: build.query<SavedItems, SavedAsked>({
      async queryFn(kind, _api, _extra, request) {
        const asked = requestedNow();
        const { data: ids, error } = await savedIds(request, kind);
        return error ? { error } : { data: { ...asked, ids } };
      },
      // No tag: later flips leave marks, and a reader of the list needn't load it again after each.
      keepUnusedDataFor: 0,
    }),
  }),
});

export const { useGetSavedItemsQuery } = savedItemsApi;

/** The flips to send, once the service has told which items are saved. Undefined if it can't be asked. */
export const askBeforeFlips =
  (flips: WaitingFlip[]): AppThunk<Promise<WaitingFlip[] | undefined>> =>
  async (dispatch) => {
    const saved = new Set<string>();
    // All kinds, not only the unsure flips': in the list of saved questions, each card would count as removed.
    for (const itemType of new Set(flips.map((flip) => flip.itemType))) {
      const asked = { userId: flips[0]!.userId, itemType };
      const { getSavedItems } = savedItemsApi.endpoints;
      // Not kept for a moment: a deck that opens then would show the list from before these flips.
      const options = { ...FORCE_REFETCH, retainFor: undefined };
      const { data, error } = await dispatch(getSavedItems.initiate(asked, options));
      // After a failure, `data` may still be the earlier answer.
      if (error || !data) return undefined;
      for (const id of data.ids.keys()) saved.add(id);
    }
    return flipsToMake(flips, saved);
  };
