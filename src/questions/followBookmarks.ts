import type { Middleware, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { unsavedBatches } from '../api/quizApi';
import type { Question } from '../api/shapes/questions';
import { isRecord, recordsOf } from '../core/fields';
import { requestStep } from '../core/requests/baseApi';
import { setMarks, type BookmarkMarks, type WithMarks } from './bookmarkMarks';

/** The items whose flips the service hasn't got yet. */
function flipsUnderWay(): Set<string> {
  const flips = unsavedBatches().flatMap(({ bookmarkOps }) => recordsOf(bookmarkOps));
  return new Set(flips.map(({ questionId }) => questionId));
}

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

/** How an answer says that bookmarks stand, wherever in it the items are. */
function readStandings(answer: unknown, found: Record<string, boolean> = {}) {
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

/** A mark yields to every answer that was asked for after its flip had reached the service. */
export const followBookmarks: Middleware<object, WithMarks> = ({ getState, dispatch }) => {
  const asked = new Map<string, { at: number; underWay: Set<string> }>();

  function newerMarks(answer: unknown, { at, underWay }: { at: number; underWay: Set<string> }) {
    const marks = getState().bookmarkMarks;
    const newer: BookmarkMarks = {};
    for (const [id, isBookmarked] of Object.entries(readStandings(answer))) {
      const mark = marks[id];
      if (!mark || mark.isBookmarked === isBookmarked) continue;
      if (mark.markedAt < at && !underWay.has(id)) newer[id] = { isBookmarked, markedAt: at };
    }
    return newer;
  }

  return (next) => (action) => {
    const step = requestStep(action);
    // Without marks there is nothing to correct: those made later are newer than this request.
    if (step?.name === 'pending' && Object.keys(getState().bookmarkMarks).length) {
      asked.set(step.requestId, { at: Date.now(), underWay: flipsUnderWay() });
    }
    const request = step && step.name !== 'pending' && asked.get(step.requestId);
    if (request) {
      asked.delete(step.requestId);
      const newer = newerMarks(step.answer, request);
      // First, so that no screen shows the answer beside the old mark.
      if (Object.keys(newer).length) {
        (dispatch as ThunkDispatch<WithMarks, unknown, UnknownAction>)(setMarks(newer));
      }
    }
    return next(action);
  };
};
