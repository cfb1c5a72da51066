import { bookmarkApi } from '../../../../api/bookmarkApi';
import { ASK_ANEW } from '../../../../core/requests/baseApi';
import { setParams } from '../../../../core/requests/query';
import { loadSaved, stillSaved, type SavedAsked, type SavedThunk } from '../loadSaved';

const { getRandomBookmarkedQuestions } = bookmarkApi.endpoints;

type QuestionsAsked = Omit<SavedAsked, 'itemType'>;

/** How a deck is dealt. */
export type DealOrder = 'random' | 'listed';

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
