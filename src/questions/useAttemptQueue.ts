import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { noteDailyAnswers } from '../api/dailyWindows';
import { questionsApi, SAVE_ATTEMPTS } from '../api/questionsApi';
import { countReviews } from '../api/reviewsOfDay';
import type { AttemptsBatch } from '../api/shapes/quiz';
import { keepUnsent, queueWrite, takeOver } from '../core/offline/unsentWrites';
import { currentOwner, isCurrent } from '../core/offline/queueStore';
import { wasAborted } from '../core/requests/failureMessage';
import { userId } from '../core/session/authSlice';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { createAttemptQueue, type AttemptQueue } from './attemptQueue';
import { flipsSaved } from '../api/savedAnswers';

type Dispatch = ThunkDispatch<unknown, unknown, UnknownAction>;

/** Of all decks: those that hold something to send. */
const filled = new Set<AttemptQueue>();

/** Sends what open decks and those just closed still hold; what the phone has no room for stays there. */
export const sendDeckAnswers = (): Promise<unknown> =>
  Promise.allSettled([...filled].map((queue) => queue.drain()));

function openQueue(dispatch: Dispatch, user: string) {
  const owner = { ...currentOwner(), userId: user };

  async function send(batch: AttemptsBatch): Promise<void> {
    function queueBatch() {
      const isQueued = queueWrite({ ...owner, url: SAVE_ATTEMPTS, body: batch });
      if (!isQueued) throw new Error('No room for unsent answers');
    }
    if (!isCurrent(owner)) return queueBatch();
    noteDailyAnswers(batch.attempts);
    await dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate(batch, { track: false }))
      .unwrap()
      .catch((error: unknown) => {
        // Sent again, it would arrive twice. Refused bookmarks go the way of those made offline.
        if (!wasAborted(error)) queueBatch();
      });
    if (batch.bookmarkOps?.length) dispatch(flipsSaved());
  }

  const queue = createAttemptQueue(send);
  // For as long as there is something to send, which may be longer than the screen is open.
  queue.subscribe(() => {
    if (queue.hasUnsaved()) filled.add(queue);
    else filled.delete(queue);
    // What is on its way has a copy of its own.
    const body = queue.pending();
    if (body.attempts.length) countReviews(dispatch, 'answers');
    const isEmpty = body.attempts.length + body.bookmarkOps.length === 0;
    keepUnsent(queue, isEmpty ? null : { ...owner, url: SAVE_ATTEMPTS, body });
  });
  return { owner, queue };
}

/**
 * The queue of one open deck; what it still holds when the screen closes is sent then. Whoever signs
 * in meanwhile gets another one: nobody's answers may count as somebody else's.
 */
export function useAttemptQueue(): AttemptQueue {
  const dispatch = useDispatch<Dispatch>();
  const user = userId(useCurrentUser());
  const [opened, setOpened] = useState(() => openQueue(dispatch, user));
  const { owner, queue } = opened;
  if (owner.userId !== user) setOpened(openQueue(dispatch, user));
  useEffect(() => {
    const takeOverRest = (body: AttemptsBatch) =>
      void takeOver({ ...owner, url: SAVE_ATTEMPTS, body });
    return () => void queue.close(takeOverRest);
  }, [owner, queue]);
  return queue;
}
