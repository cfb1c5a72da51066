import { percentOf } from '../../../core/percent';
import { computeDailyTarget, type TargetComponent } from './dailyTarget';
import type { TodayCounts } from './useTodayCounts';

/** Even a small goal leaves room for so many reviews. */
const LEAST_REVIEWS = 10;

type Counts = Pick<
  TodayCounts,
  'questionGoal' | 'questionsDone' | 'reviewsPending' | 'reviewsBaseline'
>;

/** The day's target as far as it is known: what isn't counts for nothing, and the target isn't done. */
export function shownTarget(
  { questionGoal, questionsDone, reviewsPending, reviewsBaseline }: Counts,
  /** How many chapters are planned for today, and done; null until it is known. */
  study: { total: number; done: number } | null,
) {
  const target = computeDailyTarget({
    studyTotal: study?.total ?? 1,
    studyDone: study?.done,
    questionGoal,
    questionsDone: questionsDone ?? 0,
    reviewsPending: reviewsPending ?? 0,
    reviewsBaseline,
    reviewCap: Math.max(LEAST_REVIEWS, questionGoal),
  });
  const given = { practice: questionsDone, study, reviews: reviewsPending };
  const isKnown = ({ key }: TargetComponent) => given[key] !== null;
  const known = target.components.filter(isKnown);
  const weight = known.reduce((sum, component) => sum + component.weight, 0);
  const reached = known.reduce((sum, component) => sum + component.weight * component.pct, 0);
  return {
    /** Null while nothing is known by which to tell. */
    percent: weight ? percentOf(reached, weight) : null,
    allDone: target.allDone && known.length === target.components.length,
    components: target.components.map((component) => ({
      ...component,
      isKnown: isKnown(component),
    })),
  };
}
export type ShownTarget = ReturnType<typeof shownTarget>;
