import { useMemo } from 'react';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { useDebouncedValue } from '../../core/useDebouncedValue';

const PAUSE_MS = 500;

/**
 * The ticks that a plan is measured by, debounced: with thousands of chapters measuring is slow, so it
 * waits until the taps pause. Another plan or day applies at once.
 */
export function useDebouncedTicks(
  plan: SyllabusPlan | null,
  ticks: StudyProgressItem[],
  today: string,
) {
  const current = useMemo(() => ({ plan, ticks, today }), [plan, ticks, today]);
  const debounced = useDebouncedValue(current, PAUSE_MS);
  return debounced.plan === plan && debounced.today === today ? debounced.ticks : ticks;
}
