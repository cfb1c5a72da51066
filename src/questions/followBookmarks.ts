import type { Middleware, UnknownAction } from '@reduxjs/toolkit';
import { questionsApi, unsavedBatches } from '../api/questionsApi';
import type { FlashCard, Question } from '../api/shapes/questions';
import { isRecord, recordsOf } from '../core/fields';
import { requestStep } from '../core/requests/baseApi';
import type { AppDispatch, AppThunk } from '../core/requests/useThunkDispatch';
import { setMarks, type BookmarkMarks, type WithMarks } from './bookmarkMarks';

/** The items whose flips the service doesn't have yet. */
function itemsWithUnsavedFlips(): Set<string> {
  const flips = unsavedBatches().flatMap(({ bookmarkOps }) => recordsOf(bookmarkOps));
  return new Set(flips.map(({ questionId }) => questionId));
}

/** When a request was sent, and the items whose flips the service didn't have by then. */
export interface Asked {
  at: number;
  underWay: ReadonlySet<string>;
}

export const requestedNow = (): Asked => ({ at: Date.now(), underWay: itemsWithUnsavedFlips() });

/** By item, whether the service has it bookmarked. */
type BookmarkStates = Record<string, boolean>;

/** Corrects marks by an answer, unless it was requested before the mark's flip had reached the service. */
export const correctBookmarkMarks =
  (states: BookmarkStates, { at, underWay }: Asked): AppThunk<void, WithMarks> =>
  (dispatch, getState) => {
    const marks = getState().bookmarkMarks;
    const newer: BookmarkMarks = {};
    for (const [id, isBookmarked] of Object.entries(states)) {
      const mark = marks[id];
      if (!mark || (mark.isBookmarked === isBookmarked && !mark.isUnsure)) continue;
      if (mark.markedAt < at && !underWay.has(id)) newer[id] = { isBookmarked, markedAt: at };
    }
    if (Object.keys(newer).length) dispatch(setMarks(newer));
  };

/** An entry in a list of saved items. */
interface SavedItem {
  questionId: string;
  bookmarkedAt: string;
}

/** A question or flash card of the feed. */
interface FeedCard {
  bookmarked: boolean;
  payload: { questionId?: string; cardId?: string };
}

/** Searches the whole answer: each endpoint has its items in another place. */
function readStates(answer: unknown, found: BookmarkStates = {}) {
  if (typeof answer !== 'object' || answer === null) return found;
  if (isRecord(answer)) {
    const { _id, _userStatus, questionId, bookmarkedAt }: Partial<Question & SavedItem> = answer;
    const { bookmarked, payload }: Partial<FeedCard> = answer;
    const cardId = payload?.questionId ?? payload?.cardId;
    const isBookmarked: unknown = _userStatus?.isBookmarked;
    if (_id && typeof isBookmarked === 'boolean') found[_id] = isBookmarked;
    if (questionId && bookmarkedAt) found[questionId] = true;
    if (cardId && typeof bookmarked === 'boolean') found[cardId] = bookmarked;
  }
  for (const field of Object.values(answer)) readStates(field, found);
  return found;
}

/** Cards that were requested with `skipBookmarked` carry no bookmark state of their own: none is bookmarked. */
function unsavedCards(action: UnknownAction): BookmarkStates {
  const isAnswer = questionsApi.endpoints.getBatchFlashCards.matchFulfilled(action);
  if (!isAnswer || !action.meta.arg.originalArgs?.skipBookmarked) return {};
  const cards = recordsOf<FlashCard>(action.payload.data?.cards);
  return Object.fromEntries(cards.map(({ _id }) => [_id, false]));
}

/** Corrects the marks by every answer of the service, whichever screen asked for it. */
export const followBookmarks: Middleware<object, WithMarks> = ({ getState, dispatch }) => {
  const asked = new Map<string, Asked>();
  return (next) => (action) => {
    const step = requestStep(action);
    // Without marks, this request will have none to correct: later marks are newer than it.
    if (step?.name === 'pending' && Object.keys(getState().bookmarkMarks).length) {
      asked.set(step.requestId, requestedNow());
    }
    const request = step && step.name !== 'pending' && asked.get(step.requestId);
    if (request) {
      asked.delete(step.requestId);
      const dealt = step.answer ? unsavedCards(action as UnknownAction) : {};
      const states = { ...dealt, ...readStates(step.answer) };
      // Before `next`, so that no screen shows the answer beside an outdated mark.
      (dispatch as AppDispatch<WithMarks>)(correctBookmarkMarks(states, request));
    }
    return next(action);
  };
};
