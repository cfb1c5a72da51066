import { useGetStudyProgressQuery } from '../../api/studyProgressApi';
import { useGetSyllabusPlanQuery } from '../../api/syllabusPlanApi';
import { listOf } from '../../core/fields';
import { useNewDay } from '../../core/requests/useNewDay';
import { useRetry } from '../../core/requests/useRetry';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';

/**
 * The user's plan and the ticks that say what is done. Without the ticks all of it would count as
 * missed: there are both or neither.
 */
export function usePlan() {
  const isGuest = !userId(useHeldUser());
  const plan = useGetSyllabusPlanQuery(undefined, { skip: isGuest });
  const progress = useGetStudyProgressQuery(undefined, { skip: isGuest });
  useRetry(plan);
  useRetry(progress);

  const today = useNewDay(progress);

  // Never `data`: after a sign-out it is still the last user's.
  const [planAnswer, ticksAnswer] = [plan.currentData, progress.currentData];
  const isLoaded = isGuest || (planAnswer !== undefined && ticksAnswer !== undefined);
  return {
    today,
    /** Null until both have been loaded once, be it in an earlier run of the app. */
    held: isLoaded ? { plan: planAnswer?.data ?? null, ticks: listOf(ticksAnswer?.data) } : null,
    hasFailed: !isLoaded && (plan.isError || progress.isError),
    error: plan.error ?? progress.error,
    refetch: () => Promise.all(isGuest ? [] : [plan.refetch(), progress.refetch()]),
  };
}
