import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { quizApi } from '../api/quizApi';
import { createAttemptQueue, type AttemptQueue } from './attemptQueue';
import { keepUnsent } from './unsentAnswers';

/** The queue of one open deck; what it still holds when the screen closes is sent then. */
export function useAttemptQueue(): AttemptQueue {
  const dispatch = useDispatch<ThunkDispatch<unknown, unknown, UnknownAction>>();
  const [queue] = useState(() =>
    createAttemptQueue((batch) =>
      dispatch(quizApi.endpoints.saveAttemptsBatch.initiate(batch, { track: false }))
        .unwrap()
        .catch((error: { name?: string }) => {
          // A change of user or exam only lets go of the request: sent again, it would arrive twice.
          if (error.name !== 'AbortError') throw error;
        }),
    ),
  );
  useEffect(() => {
    // For as long as there is something to send, which may be longer than the screen is open.
    queue.subscribe(() => keepUnsent(queue, queue.unsaved()));
    return queue.close;
  }, [queue]);
  return queue;
}
