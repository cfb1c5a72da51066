import { ON_RETURN, useRefetchStale } from '../../api/refetch';
import { useGetStudyProgressQuery } from '../../api/studyProgressApi';
import { useGetSyllabusPlanQuery } from '../../api/syllabusPlanApi';
import { listOf } from '../../core/fields';
import { useCurrentUserId } from '../../core/session/useCurrentUser';

/** Whether there is a plan to show. If so, the plan and its ticks are kept fresh. */
export function usePlanProgressReady(enabled = true) {
  const isGuest = !useCurrentUserId();
  const plan = useGetSyllabusPlanQuery(undefined, { skip: isGuest || !enabled });
  // Never `data`: after a sign-out it is still the previous user's.
  const ready = listOf(plan.currentData?.data?.items).length > 0;
  const ticks = useGetStudyProgressQuery(undefined, { skip: !ready });
  // Refreshed together: a chapter ticked on another phone would else look late.
  useRefetchStale(plan, ON_RETURN);
  useRefetchStale(ticks, ON_RETURN);
  return { ready, plan, ticks };
}
