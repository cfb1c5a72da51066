import type { CategoryTree } from '../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { buildInsights } from '../../../syllabus/plan/planInsights';
import type { SavedPlannedDays } from '../../../syllabus/plan/plannedDays';
import { planStandingOf } from '../../../syllabus/plan/planStanding';
import { subjectBreakdown } from '../../../syllabus/plan/planStats';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { buildStudyHistory } from '../../../syllabus/plan/studyHistory';
import { diffPlanAgainstSyllabus, syncPlanWithSyllabus } from '../../../syllabus/plan/syncPlan';
import { buildPlanTimeline } from './planTimeline';

/** What has changed in the syllabus, and what a day would take once the plan follows it. */
function syllabusChangesOf(
  plan: SyllabusPlan,
  categories: CategoryTree['categories'] | undefined,
  studied: StudiedSet,
  today: string,
  perDayNow: number,
) {
  const diff = diffPlanAgainstSyllabus(plan, categories, studied);
  // Mostly nothing has changed, and laying out thousands of chapters anew takes long.
  const { requiredPerDay } = diff.hasChanges
    ? syncPlanWithSyllabus(plan, categories, studied, today, diff)
    : { requiredPerDay: perDayNow };
  return { ...diff, requiredPerDay };
}

/** The value is made when it is first asked for. */
function once<Value>(make: () => Value): () => Value {
  let made: { value: Value } | undefined;
  return () => (made ??= { value: make() }).value;
}

/**
 * Everything that the dashboard shows of a plan. With thousands of chapters it takes a while: what only
 * some cards show is counted when they are drawn.
 */
export function planFiguresOf(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  categories: CategoryTree['categories'] | undefined,
  today: string,
  noted: SavedPlannedDays | null = null,
) {
  const standing = planStandingOf(plan, ticks, today);
  const { studied, stats } = standing;
  const subjects = once(() => subjectBreakdown(plan, studied));
  const history = once(() => buildStudyHistory(plan, ticks, studied, today, noted));
  const insights = once(() => buildInsights(plan, standing, history()));
  const timeline = once(() => buildPlanTimeline(plan, history(), studied, today));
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
