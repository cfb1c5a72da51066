import { startReading, isPartial, readNextPage, type PageRequest } from './listReading';
import { isRemoved } from './removing';
import {
  fetchSaved,
  itemIdOf,
  type BookmarkEntry,
  type SavedRequest,
  type SavedThunk,
} from './useBookmarkedRows';

/** Loads the first `count` saved items, or all, from the service instead of the cache. Throws if a page fails. */
export const loadSaved =
  (saved: SavedRequest, count = Infinity): SavedThunk<BookmarkEntry[]> =>
  async (dispatch, getState) => {
    const list = startReading<BookmarkEntry>();
    const source = {
      loadPage: (asked: PageRequest) => dispatch(fetchSaved(saved, asked)),
      idOf: itemIdOf,
      isGone: (id: string) => isRemoved(getState(), id),
    };
    while (isPartial(list) && list.rows.length < count) await readNextPage(list, source);
    return list.rows.slice(0, count);
  };
