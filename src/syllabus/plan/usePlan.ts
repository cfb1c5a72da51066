import { useGetStudyProgressQuery } from '../../api/studyProgressApi';
import { useGetSyllabusPlanQuery } from '../../api/syllabusPlanApi';
import { listOf } from '../../core/fields';
import { useToday } from '../../core/useToday';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { useSavePlannedDays } from './savedPlannedDays';

/**
 * The user's plan and its ticks: both or neither, as without ticks every chapter would look missed. A
 * screen that opens refetches them, unless they are younger than `ifOlderThan` seconds.
 */
export function usePlan({ ifOlderThan }: { ifOlderThan?: number } = {}) {
  'use memo'; // A new object on each render would re-render whole pages.
  const isGuest = !useCurrentUserId();
  const options = { skip: isGuest, refetchOnMountOrArgChange: ifOlderThan ?? true };
  const plan = useGetSyllabusPlanQuery(undefined, options);
  const progress = useGetStudyProgressQuery(undefined, options);

  const today = useToday();

  // Never `data`: after a sign-out it is still the previous user's.
  const [planAnswer, ticksAnswer] = [plan.currentData, progress.currentData];
  // Unlike `isError`, `error` stays set during a refetch: what a screen shows after a failure must not unmount
  // then.
  const error = plan.error ?? progress.error;
  const isLoaded = isGuest || (planAnswer !== undefined && ticksAnswer !== undefined);
  const loaded = isLoaded
    ? { plan: planAnswer?.data ?? null, ticks: listOf(ticksAnswer?.data) }
    : null;
  useSavePlannedDays(loaded, today);

  return {
    today,
    /** Null until both have loaded once; snapshots of an earlier run count. */
    loaded,
    hasFailed: !isLoaded && error !== undefined,
    error,
    isFetching: plan.isFetching || progress.isFetching,
    refetch: () => Promise.all(isGuest ? [] : [plan.refetch(), progress.refetch()]),
  };
}
