import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { listOf } from '../../../core/fields';
import { planStandingOf } from '../../../syllabus/plan/planStanding';

/** What the Today page shows of a plan. Slow with thousands of chapters: memoise the result. */
export function todayPlanOf(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const standing = planStandingOf(plan, ticks, today);
  const total = listOf(plan.items).filter(({ plannedDate }) => plannedDate === today).length;
  return {
    ...standing,
    plan,
    ticks,
    /** How many chapters are planned for today, and how many of them are done. */
    studyToday: { total, done: total - standing.stats.todayItems.length },
  };
}
export type TodayPlan = ReturnType<typeof todayPlanOf>;
