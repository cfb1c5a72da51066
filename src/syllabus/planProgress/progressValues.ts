import { canBeJudged } from '../../core/judgedPeriods';
import { tints } from '../../ui/theme';
import type { PlanMeasurement } from './planProgress';
import type { PlanProgressPoint } from './progressSeries';

/** What the chart shows. */
export interface Measure {
  metric: 'topics' | 'questions';
  /** The running total, or each day's own work. */
  view: 'total' | 'daily';
}

/** Each colour has one meaning throughout the card. */
export const colors = {
  plan: tints.indigo,
  done: '#16a34a',
  different: '#0891b2',
  behind: '#ef4444',
  muted: tints.slate,
  grid: '#71717a',
} as const;

export const statusColors = {
  behind: colors.behind,
  ahead: colors.done,
  'on-track': colors.plan,
} as const;

/** Null where nothing is known of the day. */
export interface Values {
  plan: number | null;
  done: number | null;
  /** Questions, each counted once however often it was answered. */
  different: number | null;
}

export function valuesOf(point: PlanProgressPoint, { metric, view }: Measure): Values {
  if (metric === 'topics') {
    return view === 'total'
      ? { plan: point.plannedTopics, done: point.doneTopics, different: null }
      : { plan: point.dayPlannedTopics, done: point.dayDoneTopics, different: null };
  }
  return view === 'total'
    ? {
        plan: point.targetQuestions,
        done: point.solvedQuestions,
        different: point.uniqueQuestions,
      }
    : {
        plan: point.dayTargetQuestions,
        done: point.daySolvedQuestions,
        different: point.dayUniqueQuestions,
      };
}

/** The target is a "Plan" if chapters have question counts, else the user's "Goal". */
export const planWord = ({ metric }: Measure, { questions }: PlanMeasurement): 'Plan' | 'Goal' =>
  metric === 'topics' || questions.basis === 'syllabus' ? 'Plan' : 'Goal';

/** Counts the days with any work, among those that are known and can be judged. */
export function countActive(days: PlanProgressPoint[], { metric }: Measure, today: string) {
  const judged = days.flatMap((day) => {
    const { done } = valuesOf(day, { metric, view: 'daily' });
    return done !== null && canBeJudged(day.date, today, done > 0) ? [done] : [];
  });
  return { total: judged.length, active: judged.filter((done) => done > 0).length };
}
