import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';
import { bookmarkApi } from '../../../api/bookmarkApi';
import type { BookmarkItemType } from '../../../api/shapes/bookmarks';
import { ASK_ANEW } from '../../../core/requests/baseApi';
import { setParams } from '../../../core/requests/query';
import { isUnsaved, type WithMarks } from '../../../questions/bookmarkMarks';
import { PAGE_SIZE } from './pagedRows';
import { entriesOf, itemIdOf, type BookmarkEntry, type BookmarkFilters } from './useBookmarkedRows';

export type SavedThunk = ThunkAction<Promise<BookmarkEntry[]>, WithMarks, unknown, UnknownAction>;

export interface SavedAsked extends BookmarkFilters {
  userId: string;
  itemType: BookmarkItemType;
}

export const stillSaved = (answer: { data?: BookmarkEntry[] }, state: WithMarks) =>
  entriesOf(answer).filter((entry) => !isUnsaved(state, itemIdOf(entry)));

/**
 * So many saved items, or all there are, from the service itself, whatever a screen has loaded of them.
 * Throws when a page fails.
 */
export const loadSaved =
  ({ userId, itemType, order, ...set }: SavedAsked, count = Infinity): SavedThunk =>
  async (dispatch, getState) => {
    const entries = new Map<string, BookmarkEntry>();
    for (let page = 1, pages = 1; userId && page <= pages && entries.size < count; page++) {
      const asked = { userId, itemType, order, ...setParams(set), page, limit: PAGE_SIZE };
      const request = bookmarkApi.endpoints.getBookmarkedQuestions.initiate(asked, ASK_ANEW);
      const answer = await dispatch(request).unwrap();
      for (const entry of stillSaved(answer, getState())) entries.set(itemIdOf(entry), entry);
      pages = answer.totalPages ?? 1;
    }
    return [...entries.values()].slice(0, count);
  };
