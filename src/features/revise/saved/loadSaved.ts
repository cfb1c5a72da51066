import { isUnsaved } from '../../../questions/bookmarkMarks';
import { beginReading, isPart, readOn, type PageAsked } from './listReading';
import {
  askForSaved,
  itemIdOf,
  type BookmarkEntry,
  type SavedAsked,
  type SavedThunk,
} from './useBookmarkedRows';

/**
 * So many saved items, or all there are, from the service itself, whatever a screen has loaded of them.
 * Throws when a part fails.
 */
export const loadSaved =
  (saved: SavedAsked, count = Infinity): SavedThunk<BookmarkEntry[]> =>
  async (dispatch, getState) => {
    const list = beginReading<BookmarkEntry>();
    const source = {
      ask: (asked: PageAsked) => dispatch(askForSaved(saved, asked)),
      idOf: itemIdOf,
      isGone: (id: string) => isUnsaved(getState(), id),
    };
    while (isPart(list) && list.rows.length < count) await readOn(list, source);
    return list.rows.slice(0, count);
  };
