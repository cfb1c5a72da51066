import { useGetSyllabusPlanQuery } from '../../api/syllabusPlanApi';
import { listOf } from '../../core/fields';
import { useRetry } from '../../core/requests/useRetry';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';

/** Whether there is a plan to show. */
export function usePlanProgressReady(enabled = true) {
  const isGuest = !userId(useHeldUser());
  const plan = useGetSyllabusPlanQuery(undefined, { skip: isGuest || !enabled });
  useRetry(plan);
  // Never `data`: after a sign-out it is still the last user's.
  const ready = listOf(plan.currentData?.data?.items).length > 0;
  return { ready, isLoading: plan.isLoading };
}
