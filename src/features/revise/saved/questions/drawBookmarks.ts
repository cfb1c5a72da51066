/*
 * Fetches the questions of a deck in one of two ways: a random draw by the service, or the saved
 * list in its own order. Both return a thunk to dispatch.
 */
import { bookmarkApi } from '../../../../api/bookmarkApi';
import { FORCE_REFETCH } from '../../../../core/requests/baseApi';
import { nonEmpty } from '../../../../core/requests/query';
import { loadSaved } from '../loadSaved';
import { isRemoved } from '../removing';
import {
  entriesOf,
  itemIdOf,
  type BookmarkEntry,
  type SavedRequest,
  type SavedThunk,
} from '../useBookmarkedRows';

const { getRandomBookmarkedQuestions } = bookmarkApi.endpoints;

type QuestionsAsked = Omit<SavedRequest, 'itemType'>;

/** The order in which the questions of a deck are drawn. */
export type DealOrder = 'random' | 'listed';

const drawAtRandom =
  ({ userId, order: _, ...set }: QuestionsAsked, limit: number): SavedThunk<BookmarkEntry[]> =>
  async (dispatch, getState) => {
    // Forced, because a cached response would deal the same draw again. The order is left out, as
    // it means nothing here.
    const request = getRandomBookmarkedQuestions.initiate(
      { userId, ...nonEmpty(set), limit },
      FORCE_REFETCH,
    );
    const entries = entriesOf(await dispatch(request).unwrap());
    // Bookmarks that count as removed in the store are dropped after the draw, so a deck can hold
    // fewer than `limit`.
    return entries.filter((entry) => !isRemoved(getState(), itemIdOf(entry)));
  };

/** Loads up to `count` saved questions for a deck. */
export const drawBookmarks = (asked: QuestionsAsked, count: number, order: DealOrder) =>
  order === 'random' ? drawAtRandom(asked, count) : loadSaved({ ...asked, itemType: 'mcq' }, count);
