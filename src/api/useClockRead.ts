import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { dailyQuizApi } from './dailyQuizApi';

/**
 * Reads the service's clock, before something is ended by it: the phone's own may have been set since
 * it was last read. Without an answer, what was known holds.
 */
export function useClockRead() {
  const dispatch = useThunkDispatch();
  return async (): Promise<void> => {
    const { getDailyQuizStatus } = dailyQuizApi.endpoints;
    await dispatch(
      getDailyQuizStatus.initiate(undefined, { forceRefetch: true, subscribe: false }),
    );
  };
}
