import { useEffect, useState } from 'react';
import { noteDailyAnswers } from '../api/dailyWindows';
import { questionsApi, SAVE_ATTEMPTS } from '../api/questionsApi';
import { countReviews } from '../api/reviewsOfDay';
import type { AttemptsBatch } from '../api/shapes/quiz';
import { keepUnsent, queueWrite, queueOrphan } from '../core/offline/unsentWrites';
import { currentOwner, isCurrent } from '../core/offline/queueStore';
import { wasAborted } from '../core/requests/failureMessage';
import { useThunkDispatch, type AppDispatch } from '../core/requests/useThunkDispatch';
import { useCurrentUserId } from '../core/session/useCurrentUser';
import { createAttemptQueue, type AttemptQueue } from './attemptQueue';
import { flipsSaved } from '../api/savedAnswers';
import { askBeforeFlips } from './savedItemsApi';

/** The queues of all decks that hold something to send. */
const unsentQueues = new Set<AttemptQueue>();

/**
 * Sends what is left in open decks and in those that have just closed. What neither the service nor a full
 * phone takes stays in its queue.
 */
export const sendDeckAnswers = (): Promise<unknown> =>
  Promise.allSettled([...unsentQueues].map((queue) => queue.drain()));

function openQueue(dispatch: AppDispatch, user: string) {
  const owner = { ...currentOwner(), userId: user };

  async function send(batch: AttemptsBatch): Promise<void> {
    const write = { ...owner, url: SAVE_ATTEMPTS, body: batch };
    function queueBatch() {
      if (!queueWrite(write)) throw new Error('No room for unsent answers');
    }
    if (!isCurrent(owner)) return queueBatch();
    let flips = batch.bookmarkOps;
    if (flips?.some(({ isUnsure }) => isUnsure)) {
      // The app may end before the service has answered.
      keepUnsent(batch, write);
      flips = await dispatch(askBeforeFlips(flips));
      keepUnsent(batch, null);
      if (!flips || !isCurrent(owner)) return queueBatch();
      if (!flips.length && !batch.attempts?.length) return;
    }
    noteDailyAnswers(batch.attempts);
    // Queued here after a refusal, the batch would be missing for a moment, in which a list that is read would undo
    // its bookmarks.
    const known = { ...batch, bookmarkOps: flips, waitsIfRefused: true };
    await dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate(known, { track: false }))
      .unwrap()
      .catch((error: unknown) => {
        // An aborted request still arrives or is queued by itself: sent again, it would count twice.
        if (!wasAborted(error)) throw error;
      });
    if (batch.bookmarkOps?.length) dispatch(flipsSaved());
  }

  const queue = createAttemptQueue(send);
  // Stays subscribed after the screen has closed, until everything is sent.
  queue.subscribe(() => {
    if (queue.hasUnsaved()) unsentQueues.add(queue);
    else unsentQueues.delete(queue);
    // The batch in flight has a copy of its own on the phone.
    const body = queue.pending();
    if (body.attempts.length) countReviews(dispatch, 'answers');
    const isEmpty = body.attempts.length + body.bookmarkOps.length === 0;
    keepUnsent(queue, isEmpty ? null : { ...owner, url: SAVE_ATTEMPTS, body });
  });
  return { owner, queue };
}

/**
 * The queue of one open deck, which sends the rest when the screen closes. A new user gets a new queue:
 * nobody's answers may count as somebody else's.
 */
export function useAttemptQueue(): AttemptQueue {
  const dispatch = useThunkDispatch();
  const user = useCurrentUserId();
  const [opened, setOpened] = useState(() => openQueue(dispatch, user));
  const { owner, queue } = opened;
  if (owner.userId !== user) setOpened(openQueue(dispatch, user));
  useEffect(() => {
    const keepRest = (body: AttemptsBatch) =>
      void queueOrphan({ ...owner, url: SAVE_ATTEMPTS, body });
    return () => void queue.close(keepRest);
  }, [owner, queue]);
  return queue;
}
