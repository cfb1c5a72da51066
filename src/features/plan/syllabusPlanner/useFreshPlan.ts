import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { syllabusPlanApi } from '../../../api/syllabusPlanApi';
import { currentOwner, isCurrent } from '../../../core/offline/queueStore';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { asChangeFailure } from '../../../core/requests/asChangeFailure';

/**
 * Fetches the plan before a change: another phone may have created or replaced it. Resolves to null if
 * another user or exam has become current meanwhile: the change must not affect theirs.
 */
export function useFreshPlan() {
  const dispatch = useThunkDispatch();
  const { initiate } = syllabusPlanApi.endpoints.getSyllabusPlan;
  return async () => {
    const owner = currentOwner();
    const { data, error } = await dispatch(initiate(undefined, FORCE_REFETCH));
    if (!isCurrent(owner)) return null;
    return { plan: data?.data ?? null, error: error && asChangeFailure(error) };
  };
}
