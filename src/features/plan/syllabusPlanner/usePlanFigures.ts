/*
 * Computes the planner's figures from the plan and a debounced copy of the ticks, so that quick
 * ticking doesn't measure everything again at each tap.
 */
import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { useSavedPlannedDays } from '../../../syllabus/plan/savedPlannedDays';
import { useDebouncedTicks } from '../../../syllabus/plan/useDebouncedTicks';
import { planFiguresOf } from './planFigures';

export function usePlanFigures(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  categories: CategoryTree['categories'] | undefined,
  today: string,
) {
  'use memo'; // Measures thousands of chapters.
  // The saved planned days get these same ticks, so both inputs of planFiguresOf describe the same
  // moment.
  const debouncedTicks = useDebouncedTicks(plan, ticks, today);
  return planFiguresOf(
    plan,
    debouncedTicks,
    categories,
    today,
    useSavedPlannedDays(plan, debouncedTicks, today),
  );
}
