import type { Middleware, ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { questionsApi, unsavedBatches } from '../api/questionsApi';
import type { FlashCard, Question } from '../api/shapes/questions';
import { isRecord, recordsOf } from '../core/fields';
import { requestStep } from '../core/requests/baseApi';
import { setMarks, type BookmarkMarks, type WithMarks } from './bookmarkMarks';

/** The items whose flips the service hasn't got yet. */
function flipsUnderWay(): Set<string> {
  const flips = unsavedBatches().flatMap(({ bookmarkOps }) => recordsOf(bookmarkOps));
  return new Set(flips.map(({ questionId }) => questionId));
}

/** When a request left, and the items whose flips the service hadn't got by then. */
export interface Asked {
  at: number;
  underWay: ReadonlySet<string>;
}

export const askedNow = (): Asked => ({ at: Date.now(), underWay: flipsUnderWay() });

/** How the service says that bookmarks stand, by item. */
type Standings = Record<string, boolean>;

/** A mark yields to every answer that was asked for after its flip had reached the service. */
export const correctMarks =
  (
    standings: Standings,
    { at, underWay }: Asked,
  ): ThunkAction<void, WithMarks, unknown, UnknownAction> =>
  (dispatch, getState) => {
    const marks = getState().bookmarkMarks;
    const newer: BookmarkMarks = {};
    for (const [id, isBookmarked] of Object.entries(standings)) {
      const mark = marks[id];
      if (!mark || mark.isBookmarked === isBookmarked) continue;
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

/** Wherever in an answer the items are. */
function readStandings(answer: unknown, found: Standings = {}) {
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
  for (const field of Object.values(answer)) readStandings(field, found);
  return found;
}

/** Cards that were asked for as unsaved ones don't say it themselves. */
function unsavedDealt(action: UnknownAction): Standings {
  const isAnswer = questionsApi.endpoints.getBatchFlashCards.matchFulfilled(action);
  if (!isAnswer || !action.meta.arg.originalArgs?.skipBookmarked) return {};
  const cards = recordsOf<FlashCard>(action.payload.data?.cards);
  return Object.fromEntries(cards.map(({ _id }) => [_id, false]));
}

/** Keeps the marks true to what the service says, whichever screen asked for it. */
export const followBookmarks: Middleware<object, WithMarks> = ({ getState, dispatch }) => {
  const asked = new Map<string, Asked>();
  return (next) => (action) => {
    const step = requestStep(action);
    // Without marks there is nothing to correct: those made later are newer than this request.
    if (step?.name === 'pending' && Object.keys(getState().bookmarkMarks).length) {
      asked.set(step.requestId, askedNow());
    }
    const request = step && step.name !== 'pending' && asked.get(step.requestId);
    if (request) {
      asked.delete(step.requestId);
      const dealt = step.answer ? unsavedDealt(action as UnknownAction) : {};
      const standings = { ...dealt, ...readStandings(step.answer) };
      // First, so that no screen shows the answer beside the old mark.
      (dispatch as ThunkDispatch<WithMarks, unknown, UnknownAction>)(
        correctMarks(standings, request),
      );
    }
    return next(action);
  };
};
