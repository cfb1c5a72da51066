import { useMemo } from 'react';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { DOUBLE_TAP_MS } from '../../core/doubleTap';
import { useDebouncedValue } from '../../core/useDebouncedValue';

/**
 * Those by which a plan is worked out. Of thousands of chapters that takes long: it waits until the finger rests.
 * Another plan or day shows at once.
 */
export function useRestedTicks(
  plan: SyllabusPlan | null,
  ticks: StudyProgressItem[],
  today: string,
) {
  const current = useMemo(() => ({ plan, ticks, today }), [plan, ticks, today]);
  const rested = useDebouncedValue(current, DOUBLE_TAP_MS);
  return rested.plan === plan && rested.today === today ? rested.ticks : ticks;
}
