import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { usePlannedNote } from '../../../syllabus/plan/plannedNote';
import { useRestedTicks } from '../../../syllabus/plan/useRestedTicks';
import { planFiguresOf } from './planFigures';

export function usePlanFigures(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  categories: CategoryTree['categories'] | undefined,
  today: string,
) {
  'use memo'; // Of thousands of chapters.
  const rested = useRestedTicks(plan, ticks, today);
  return planFiguresOf(plan, rested, categories, today, usePlannedNote(plan, rested, today));
}
