import type { PlanItem } from '../../api/shapes/study';
import { useToggleStudyProgressMutation } from '../../api/studyProgressApi';
import { useSingleTap } from '../../core/doubleTap';
import { userId } from '../../core/session/authSlice';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { ownMarkOf, unitKeyOf } from '../plan/planUnits';

/** The ticks tell how it went; each stage of the request would draw the whole screen again. */
const unwatched = { selectFromResult: () => ({}) };

/** Ticks a chapter, or takes its tick back. */
export function useTick() {
  const isGuest = !userId(useCurrentUser());
  const [toggle] = useToggleStudyProgressMutation(unwatched);
  return useSingleTap((item: PlanItem) => {
    if (!isGuest) void toggle(ownMarkOf(item));
  }, unitKeyOf);
}
