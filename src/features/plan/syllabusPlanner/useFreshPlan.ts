import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { syllabusPlanApi } from '../../../api/syllabusPlanApi';
import { currentOwner, isCurrent } from '../../../core/offline/queueStore';
import { ASK_ANEW } from '../../../core/requests/baseApi';
import { asOfChange } from '../../../core/requests/readFirst';

/**
 * Asks the service for the plan before it is changed: another phone may have made or replaced it. Null
 * when another user or exam is in use by then: the change was not meant for theirs.
 */
export function useFreshPlan() {
  const dispatch = useThunkDispatch();
  const { initiate } = syllabusPlanApi.endpoints.getSyllabusPlan;
  return async () => {
    const owner = currentOwner();
    const { data, error } = await dispatch(initiate(undefined, ASK_ANEW));
    if (!isCurrent(owner)) return null;
    return { plan: data?.data ?? null, error: error && asOfChange(error) };
  };
}
