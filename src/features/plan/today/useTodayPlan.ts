/*
 * Works out the day's plan from the ticks that useDebouncedTicks returns, not from the raw ones;
 * without a plan the result is null.
 */
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { useDebouncedTicks } from '../../../syllabus/plan/useDebouncedTicks';
import { todayPlanOf } from './todayPlan';

export function useTodayPlan(plan: SyllabusPlan | null, ticks: StudyProgressItem[], today: string) {
  'use memo'; // Measures thousands of chapters.
  const debouncedTicks = useDebouncedTicks(plan, ticks, today);
  return plan && todayPlanOf(plan, debouncedTicks, today);
}
