import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { quizApi } from '../api/quizApi';
import { createAttemptQueue, type AttemptQueue } from './attemptQueue';

/** The queue of one open deck; what it still holds when the screen closes is sent then. */
export function useAttemptQueue(): AttemptQueue {
  const dispatch = useDispatch<ThunkDispatch<unknown, unknown, UnknownAction>>();
  const [queue] = useState(() =>
    createAttemptQueue((batch) =>
      dispatch(quizApi.endpoints.saveAttemptsBatch.initiate(batch, { track: false })).unwrap(),
    ),
  );
  useEffect(() => () => queue.close(), [queue]);
  return queue;
}
