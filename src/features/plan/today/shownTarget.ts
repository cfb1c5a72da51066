import { percentDone } from '../../../core/percent';
import { computeDailyTarget, type TargetComponent } from './dailyTarget';
import type { TodayCounts } from './useTodayCounts';

/** At least this many reviews count towards the target, however small the goal is. */
const MIN_REVIEW_CAP = 10;

type Counts = Pick<
  TodayCounts,
  'questionGoal' | 'questionsDone' | 'reviewsPending' | 'reviewsBaseline'
>;

/**
 * The day's target as far as it is known. Unknown parts don't count towards the percentage, and keep
 * the target from being done.
 */
export function shownTarget(
  { questionGoal, questionsDone, reviewsPending, reviewsBaseline }: Counts,
  /** How many chapters are planned for today, and how many are done; null while unknown. */
  study: { total: number; done: number } | null,
) {
  const target = computeDailyTarget({
    studyTotal: study?.total ?? 1,
    studyDone: study?.done,
    questionGoal,
    questionsDone: questionsDone ?? 0,
    reviewsPending: reviewsPending ?? 0,
    reviewsBaseline,
    reviewCap: Math.max(MIN_REVIEW_CAP, questionGoal),
  });
  const values = { practice: questionsDone, study, reviews: reviewsPending };
  const isKnown = ({ key }: TargetComponent) => values[key] !== null;
  const known = target.components.filter(isKnown);
  const weight = known.reduce((sum, component) => sum + component.weight, 0);
  const reached = known.reduce((sum, component) => sum + component.weight * component.pct, 0);
  return {
    /** Null while no part of the target is known. */
    percent: weight ? percentDone(reached, weight) : null,
    allDone: target.allDone && known.length === target.components.length,
    components: target.components.map((component) => ({
      ...component,
      isKnown: isKnown(component),
    })),
  };
}
export type ShownTarget = ReturnType<typeof shownTarget>;
