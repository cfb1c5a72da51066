import type { SerializedError } from '@reduxjs/toolkit';
import { baseApi } from '../core/requests/baseApi';
import { isOfflineError } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';

type Read =
  | 'getTodos'
  | 'getBlocks'
  | 'getLogs'
  | 'getHabits'
  | 'getExamCountdowns'
  | 'getCountdowns'
  | 'getFocusLogs'
  | 'getStickyNotes'
  | 'getRevisionSchedule'
  | 'getSixMonthChallenge';

/**
 * Waits until a list has been refetched after a change: a tap on the old list would flip a mark back, or delete
 * something twice. A read that was in flight before the change is followed by another one, which is awaited, too.
 *
 * On a dead connection it doesn't wait: a change in doubt is looked for before it is sent again.
 */
export function useAwaitRefetch() {
  const dispatch = useThunkDispatch();
  return async (endpoint: Read, error?: ApiError | SerializedError) => {
    if (error && isOfflineError(error)) return;
    const running = () =>
      dispatch(baseApi.util.getRunningQueriesThunk()).filter(({ queryCacheKey }) =>
        queryCacheKey.startsWith(endpoint),
      );
    for (let reads = running(); reads.length; reads = running()) await Promise.allSettled(reads);
  };
}
