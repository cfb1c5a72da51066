import { useState } from 'react';
import { bookmarkApi } from '../api/bookmarkApi';
import { flipsSaved } from '../api/savedAnswers';
import type { BookmarkOp } from '../api/shapes/quiz';
import { recordsOf, textOf } from '../core/fields';
import { currentOwner, getQueueLength, isCurrent } from '../core/offline/queueStore';
import { keepUnsent, queueOrphan } from '../core/offline/unsentWrites';
import { wasAborted } from '../core/requests/failureMessage';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import type { AttemptQueue } from './attemptQueue';
import { isUnsaved, type WithMarks } from './bookmarkMarks';

const { getBookmarkedQuestions, updateBookmarkNote } = bookmarkApi.endpoints;

/** No subtopic has as many cards. */
const NO_LIMIT = 1000;

/**
 * With the bookmark of a flash card, the service deletes the user's own note. If the card is saved again on the same
 * screen, its note is sent along.
 */
export function useKeepNote(queue: AttemptQueue) {
  const dispatch = useThunkDispatch<WithMarks>();
  /** By owner and card. A card can be saved again while its note is still being read. */
  const [notes] = useState(() => new Map<string, Promise<string | undefined>>());
  const isSaved = (cardId: string) => dispatch((_, getState) => !isUnsaved(getState(), cardId));

  /** Resolves to undefined if the service couldn't be asked. */
  async function readNote({ userId, questionId, mainTopic, subTopic }: BookmarkOp) {
    // A mixed deck has a title in place of the subtopic.
    const place = mainTopic ? { mainTopic, subTopic } : {};
    const asked = { userId, itemType: 'flashcard', ...place, limit: NO_LIMIT } as const;
    const { data } = await dispatch(
      getBookmarkedQuestions.initiate(asked, { forceRefetch: true, subscribe: false }),
    );
    const isCard = (saved: { questionId: string }) => saved.questionId === questionId;
    return data && textOf(recordsOf(data.data).find(isCard)?.note);
  }

  /** Sends the flip of a card, which is in the queue. `known`: the card's note, if the deck has it. */
  return async (op: BookmarkOp, known?: string): Promise<void> => {
    const cardId = op.questionId;
    const owner = currentOwner();
    const key = JSON.stringify([owner, cardId]);
    const last = notes.get(key);

    if (!isSaved(cardId)) {
      const reading = known === undefined ? readNote(op) : Promise.resolve(known);
      notes.set(
        key,
        reading.then((note) => note || last),
      );
      // Without the note, the flip waits for the next batch: if the card is saved again before, nothing is sent.
      if ((await reading) === undefined) queue.scheduleFlush();
      else queue.drainQuietly();
      return;
    }

    const note = await last;
    if (!note) return queue.drainQuietly();
    const body = { userId: owner.userId, questionId: cardId, note, itemType: 'flashcard' } as const;
    const write = { ...owner, method: 'PATCH', url: '/bookmarks/note', body };
    // The app may end before the service has them both.
    keepUnsent(write, write);
    await queue.drain().catch(() => {});
    if (isCurrent(owner) && !isSaved(cardId)) return void keepUnsent(write, null);
    // Queued flips must arrive first: they would delete the note again.
    if (!isCurrent(owner) || getQueueLength() > 0) return void queueOrphan(write);
    const { error } = await dispatch(updateBookmarkNote.initiate(body, { track: false }));
    // The service refuses the note if the card has been unsaved again meanwhile.
    if (error && !wasAborted(error) && isSaved(cardId)) queueOrphan(write);
    else keepUnsent(write, null);
    // A list that was loaded in between lacks the note.
    dispatch(flipsSaved());
  };
}
