import { baseApi } from '../core/requests/baseApi';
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
 */
export function useUntilRead() {
  const dispatch = useThunkDispatch();
  return async (endpoint: Read) => {
    const running = () =>
      dispatch(baseApi.util.getRunningQueriesThunk()).filter(({ queryCacheKey }) =>
        queryCacheKey.startsWith(endpoint),
      );
    for (let reads = running(); reads.length; reads = running()) await Promise.allSettled(reads);
  };
}
