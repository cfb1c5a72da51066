import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { useDebouncedTicks } from '../../../syllabus/plan/useRestedTicks';
import { todayPlanOf } from './todayPlan';

export function useTodayPlan(plan: SyllabusPlan | null, ticks: StudyProgressItem[], today: string) {
  'use memo'; // Of thousands of chapters.
  const rested = useDebouncedTicks(plan, ticks, today);
  return plan && todayPlanOf(plan, rested, today);
}
