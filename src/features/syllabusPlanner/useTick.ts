import { useRef } from 'react';
import type { PlanItem } from '../../api/shapes/study';
import { useToggleStudyProgressMutation } from '../../api/studyProgressApi';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';
import { ownMarkOf, unitKeyOf } from '../../syllabus/plan/planUnits';

const DOUBLE_TAP_MS = 600;

/**
 * Ticks a chapter, or takes its tick back; not with a double tap, whose second half would undo the
 * first. A slow phone has not even drawn the tick by then.
 */
export function useTick() {
  const isGuest = !userId(useHeldUser());
  const [toggle] = useToggleStudyProgressMutation();
  const last = useRef({ unit: '', at: 0 });
  return (item: PlanItem) => {
    const [unit, at] = [unitKeyOf(item), performance.now()];
    const isRepeat = unit === last.current.unit && at - last.current.at < DOUBLE_TAP_MS;
    if (isGuest || isRepeat) return;
    last.current = { unit, at };
    void toggle(ownMarkOf(item));
  };
}
