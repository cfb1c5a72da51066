import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { planStandingOf } from '../../../syllabus/plan/planStanding';
import { groupByDate, subjectBreakdown } from '../../../syllabus/plan/planStats';

/** What the page shows of a plan. With thousands of chapters it takes a while. */
export function todayPlanOf(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const standing = planStandingOf(plan, ticks, today);
  const { studied } = standing;
  const days = groupByDate(plan.items, studied);
  const ofToday = days.find(({ date }) => date === today);
  return {
    ...standing,
    plan,
    /** What was ticked when the finger last rested. */
    ticks,
    subjects: subjectBreakdown(plan, studied),
    /** Those with something planned, the earliest first. */
    days,
    today: { total: ofToday?.items.length ?? 0, done: ofToday?.doneCount ?? 0 },
  };
}
export type TodayPlan = ReturnType<typeof todayPlanOf>;
