import { readFirstRows } from './listReading';
import { isRemoved } from './removing';
import {
  fetchSaved,
  itemIdOf,
  type BookmarkEntry,
  type SavedRequest,
  type SavedThunk,
} from './useBookmarkedRows';

/** Loads the first `count` saved items from the service instead of the cache. Throws if a page fails. */
export const loadSaved =
  (saved: SavedRequest, count: number): SavedThunk<BookmarkEntry[]> =>
  (dispatch, getState) =>
    readFirstRows(
      {
        loadPage: (asked) => dispatch(fetchSaved(saved, asked)),
        idOf: itemIdOf,
        isGone: (id) => isRemoved(getState(), id),
      },
      count,
    );
