import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { buildInsights } from '../../../syllabus/plan/planInsights';
import type { PlannedDays } from '../../../syllabus/plan/plannedDays';
import { planStandingOf } from '../../../syllabus/plan/planStanding';
import { subjectBreakdown } from '../../../syllabus/plan/planStats';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { buildStudyHistory } from '../../../syllabus/plan/studyHistory';
import { diffPlanAgainstSyllabus, syncPlanWithSyllabus } from '../../../syllabus/plan/syncPlan';
import { buildPlanTimeline } from './planTimeline';

/** The changes of the syllabus, and the daily load once the plan has adopted them. */
function syllabusChangesOf(
  plan: SyllabusPlan,
  categories: CategoryTree['categories'] | undefined,
  studied: StudiedSet,
  today: string,
  currentPerDay: number,
) {
  const diff = diffPlanAgainstSyllabus(plan, categories, studied);
  // Usually nothing has changed, and planning thousands of chapters again is slow.
  const { requiredPerDay } = diff.hasChanges
    ? syncPlanWithSyllabus(plan, categories, studied, today, diff)
    : { requiredPerDay: currentPerDay };
  return { ...diff, requiredPerDay };
}

/** Computes a value on first use. */
function lazy<Value>(make: () => Value): () => Value {
  let cached: { value: Value } | undefined;
  return () => (cached ??= { value: make() }).value;
}

/**
 * Everything that the dashboard shows of a plan. Slow with thousands of chapters, so figures that only
 * some cards need are computed when those render.
 */
export function planFiguresOf(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  categories: CategoryTree['categories'] | undefined,
  today: string,
  savedDays: PlannedDays | null = null,
) {
  const standing = planStandingOf(plan, ticks, today);
  const { studied, stats } = standing;
  const subjects = lazy(() => subjectBreakdown(plan, studied));
  const history = lazy(() => buildStudyHistory(plan, ticks, studied, today, savedDays));
  const insights = lazy(() => buildInsights(plan, standing, history()));
  const timeline = lazy(() => buildPlanTimeline(plan, history(), studied, today));
  return {
    ...standing,
    today,
    isComplete: stats.remainingUnits === 0,
    sync: syllabusChangesOf(plan, categories, studied, today, stats.requiredPerDay),
    get subjects() {
      return subjects();
    },
    get history() {
      return history();
    },
    get insights() {
      return insights();
    },
    get timeline() {
      return timeline();
    },
  };
}
export type PlanFigures = ReturnType<typeof planFiguresOf>;
