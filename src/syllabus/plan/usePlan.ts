import { useGetStudyProgressQuery } from '../../api/studyProgressApi';
import { useGetSyllabusPlanQuery } from '../../api/syllabusPlanApi';
import { listOf } from '../../core/fields';
import { useToday } from '../../core/useToday';
import { userId } from '../../core/session/authSlice';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { useNotePlannedDays } from './plannedNote';

/**
 * The user's plan and the ticks that say what is done. Without the ticks all of it would count as
 * missed: there are both or neither. A screen that opens asks for them anew, unless they are younger
 * than so many seconds.
 */
export function usePlan({ ifOlderThan }: { ifOlderThan?: number } = {}) {
  'use memo'; // Another object at each drawing would have whole pages drawn again.
  const isGuest = !userId(useCurrentUser());
  const options = { skip: isGuest, refetchOnMountOrArgChange: ifOlderThan ?? true };
  const plan = useGetSyllabusPlanQuery(undefined, options);
  const progress = useGetStudyProgressQuery(undefined, options);

  const today = useToday();

  // Never `data`: after a sign-out it is still the last user's.
  const [planAnswer, ticksAnswer] = [plan.currentData, progress.currentData];
  // It stays while they are asked for again: a screen must not go with all that is open on it.
  const error = plan.error ?? progress.error;
  const isLoaded = isGuest || (planAnswer !== undefined && ticksAnswer !== undefined);
  const held = isLoaded
    ? { plan: planAnswer?.data ?? null, ticks: listOf(ticksAnswer?.data) }
    : null;
  useNotePlannedDays(held, today);

  return {
    today,
    /** Null until both have been loaded once, be it in an earlier run of the app. */
    held,
    hasFailed: !isLoaded && error !== undefined,
    error,
    isFetching: plan.isFetching || progress.isFetching,
    refetch: () => Promise.all(isGuest ? [] : [plan.refetch(), progress.refetch()]),
  };
}
