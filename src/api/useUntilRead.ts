import type { SerializedError } from '@reduxjs/toolkit';
import { baseApi } from '../core/requests/baseApi';
import { isUnanswered } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';

type Read =
  | 'getTodos'
  | 'getBlocks'
  | 'getLogs'
  | 'getExamCountdowns'
  | 'getCountdowns'
  | 'getFocusLogs'
  | 'getStickyNotes'
  | 'getSixMonthChallenge';

/**
 * Waits until a list has been read again after a change: what the service flips would else be flipped
 * back, and what is gone deleted once more. One that was under way before is followed by another.
 *
 * On a dead connection nobody waits: what is pressed again after a change without an answer is looked for first.
 */
export function useUntilRead() {
  const dispatch = useThunkDispatch();
  return async (endpoint: Read, error?: ApiError | SerializedError) => {
    if (error && isUnanswered(error)) return;
    const running = () =>
      dispatch(baseApi.util.getRunningQueriesThunk()).filter(({ queryCacheKey }) =>
        queryCacheKey.startsWith(endpoint),
      );
    for (let reads = running(); reads.length; reads = running()) await Promise.allSettled(reads);
  };
}
