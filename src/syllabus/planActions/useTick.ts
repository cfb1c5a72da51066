import type { PlanItem } from '../../api/shapes/study';
import { useToggleStudyProgressMutation } from '../../api/studyProgressApi';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { ownMarkOf } from '../plan/planUnits';

/**
 * The tick itself shows the result: watching the request would re-render the whole screen at each of
 * its stages.
 */
const ignoreRequestState = { selectFromResult: () => ({}) };

/** Ticks or unticks a chapter. */
export function useTick() {
  const isGuest = !useCurrentUserId();
  const [toggle] = useToggleStudyProgressMutation(ignoreRequestState);
  return (item: PlanItem) => {
    if (!isGuest) void toggle(ownMarkOf(item));
  };
}
