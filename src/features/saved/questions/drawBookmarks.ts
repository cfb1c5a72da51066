/*
 * Builds thunks that fetch saved questions: the list for reading aloud, or a given number for a
 * deck, at random or in the order of the list. Nothing is requested until a thunk is dispatched.
 * The two thunks written here reject if the request fails.
 */
import { bookmarkApi } from '../../../api/bookmarkApi';
import { ASK_ANEW } from '../../../core/requests/baseApi';
import { setParams } from '../../../core/requests/query';
import { loadSaved, stillSaved, type SavedAsked, type SavedThunk } from '../loadSaved';
import { MOST_AT_ONCE } from '../pagedRows';

const { getBookmarkedQuestions, getRandomBookmarkedQuestions } = bookmarkApi.endpoints;

type QuestionsAsked = Omit<SavedAsked, 'itemType'>;

/** How a deck is dealt. */
export type DealOrder = 'random' | 'listed';

/** The whole list, to be read aloud. */
export const getAllSaved =
  ({ userId, order, ...set }: QuestionsAsked): SavedThunk =>
  async (dispatch, getState) => {
    const request = getBookmarkedQuestions.initiate(
      { userId, itemType: 'mcq', order, ...setParams(set), page: 1, limit: MOST_AT_ONCE },
      { subscribe: false },
    );
    // The state is read after the answer has come, so stillSaved also sees what changed during the
    // wait.
    return stillSaved(await dispatch(request).unwrap(), getState());
  };

/**
 * The order is taken out of the set here, so a random draw doesn't send it.
 */
const drawAtRandom =
  ({ userId, order: _, ...set }: QuestionsAsked, limit: number): SavedThunk =>
  async (dispatch, getState) => {
    const request = getRandomBookmarkedQuestions.initiate(
      { userId, ...setParams(set), limit },
      ASK_ANEW,
    );
    return stillSaved(await dispatch(request).unwrap(), getState());
  };

/** So many of the saved questions, or as many as there are. */
export const drawBookmarks = (asked: QuestionsAsked, count: number, order: DealOrder) =>
  order === 'random' ? drawAtRandom(asked, count) : loadSaved({ ...asked, itemType: 'mcq' }, count);
