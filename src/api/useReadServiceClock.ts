import { FORCE_REFETCH } from '../core/requests/baseApi';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { dailyQuizApi } from './dailyQuizApi';

/**
 * Reads the service's clock again before a deadline ends something: the phone's clock may have been changed since
 * the last reading. The daily quiz's status carries the service's time. Without an answer, the last reading stays.
 */
export function useReadServiceClock() {
  const dispatch = useThunkDispatch();
  return async (): Promise<void> => {
    const { endpoints, util } = dailyQuizApi;
    // A reading in flight may have left before the phone's clock was changed.
    await dispatch(util.getRunningQueryThunk('getDailyQuizStatus', undefined));
    await dispatch(endpoints.getDailyQuizStatus.initiate(undefined, FORCE_REFETCH));
  };
}
