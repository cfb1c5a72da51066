import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { useSavedPlannedDays } from '../../../syllabus/plan/plannedNote';
import { useDebouncedTicks } from '../../../syllabus/plan/useRestedTicks';
import { planFiguresOf } from './planFigures';

export function usePlanFigures(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  categories: CategoryTree['categories'] | undefined,
  today: string,
) {
  'use memo'; // Of thousands of chapters.
  const rested = useDebouncedTicks(plan, ticks, today);
  return planFiguresOf(plan, rested, categories, today, useSavedPlannedDays(plan, rested, today));
}
