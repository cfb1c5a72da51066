import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import {
  computePace,
  computePlanStats,
  groupByDate,
  isPlanLate,
  projectFinishDate,
  subjectBreakdown,
} from '../../../syllabus/plan/planStats';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';

/** What the page shows of a plan. With thousands of chapters it takes a while. */
export function todayPlanOf(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const studied = buildStudiedSet(ticks);
  const stats = computePlanStats(plan, studied, today);
  const pace = computePace(plan, ticks, today);
  const finishDate = projectFinishDate(plan, stats, pace);
  const days = groupByDate(plan.items, studied);
  const number = 1 + days.findIndex(({ date }) => date === today);
  return {
    plan,
    /** What was ticked when the finger last rested. */
    studied,
    stats,
    /** In weight a day; null when that can't be told. */
    pace,
    finishDate,
    isLate: isPlanLate(plan, stats, finishDate),
    subjects: subjectBreakdown(plan, studied),
    /** Those with something planned, the earliest first. */
    days,
    /** Null on a day without anything planned. */
    dayLabel: number ? { n: number, total: days.length } : null,
    today: { total: days[number - 1]?.items.length ?? 0, done: days[number - 1]?.doneCount ?? 0 },
  };
}
export type TodayPlan = ReturnType<typeof todayPlanOf>;
