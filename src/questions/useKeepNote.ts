import { useState } from 'react';
import { bookmarkApi } from '../api/bookmarkApi';
import { flipsSaved } from '../api/savedAnswers';
import { currentOwner } from '../core/offline/queueStore';
import { keepUnsent, queueOrphan } from '../core/offline/unsentWrites';
import { wasAborted } from '../core/requests/failureMessage';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import type { AttemptQueue } from './attemptQueue';
import { isUnsaved, type WithMarks } from './bookmarkMarks';

/**
 * With the bookmark of a flash card, the service deletes the user's own note. If the card is saved again on the same
 * screen, its note is sent along.
 */
export function useKeepNote(queue: AttemptQueue) {
  const dispatch = useThunkDispatch<WithMarks>();
  const [notes] = useState(() => new Map<string, string>());
  const isSaved = (cardId: string) => dispatch((_, getState) => !isUnsaved(getState(), cardId));

  /** Call after each flip of a card, with its note if that is known. */
  return async (cardId: string, known: string | undefined): Promise<void> => {
    if (known) notes.set(cardId, known);
    const note = notes.get(cardId);
    if (!note || !isSaved(cardId)) return;
    const owner = currentOwner();
    const body = { userId: owner.userId, questionId: cardId, note, itemType: 'flashcard' } as const;
    const write = { ...owner, method: 'PATCH', url: '/bookmarks/note', body };
    // The app may end before the service has them both.
    keepUnsent(write, write);
    await queue.drain().catch(() => {});
    if (!isSaved(cardId)) return void keepUnsent(write, null);
    const { updateBookmarkNote } = bookmarkApi.endpoints;
    const { error } = await dispatch(updateBookmarkNote.initiate(body, { track: false }));
    if (error && !wasAborted(error)) queueOrphan(write);
    else keepUnsent(write, null);
    // A list that was loaded in between lacks the note.
    dispatch(flipsSaved());
  };
}
