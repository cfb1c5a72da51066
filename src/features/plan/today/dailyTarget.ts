import { percentOf } from '../../../core/percent';
import type { PlanStats } from '../../../syllabus/plan/planStats';

// One target for the day: practice, today's share of the study plan, and reviews.

/** The most reviews that count towards a day's target, however many are pending. */
const REVIEW_DAILY_CAP = 25;

interface DayCounts {
  studyTotal?: number;
  studyDone?: number;
  questionGoal?: number;
  questionsDone?: number;
  reviewsPending?: number;
  /** The highest number of reviews that were pending today: those no longer pending were done. */
  reviewsBaseline?: number | null;
  reviewCap?: number;
}

const shareOf = (done: number, total: number) => ({
  done: Math.max(0, Math.min(done, total)),
  total,
  /** From 0 to 1. */
  pct: Math.max(0, Math.min(done / total, 1)),
  /** 0 for a part that doesn't count towards the percentage. */
  weight: 1,
});

function reviewsOf(pending: number, baseline: number, cap: number) {
  // Reviews that have fallen due since raise the baseline, so that they don't reduce what is done.
  const most = Math.max(baseline, pending);
  const share = most
    ? shareOf(most - pending, Math.min(most, Math.max(1, cap)))
    : { ...shareOf(1, 1), weight: 0 };
  return { key: 'reviews' as const, label: 'Reviews', ...share, pending };
}

export function computeDailyTarget({
  studyTotal = 0,
  studyDone = 0,
  questionGoal = 20,
  questionsDone = 0,
  reviewsPending = 0,
  reviewsBaseline,
  reviewCap = REVIEW_DAILY_CAP,
}: DayCounts) {
  const practice = shareOf(questionsDone, Math.max(1, questionGoal));
  const components = [
    { key: 'practice' as const, label: 'Practice', ...practice },
    ...(studyTotal > 0
      ? [{ key: 'study' as const, label: 'Study plan', ...shareOf(studyDone, studyTotal) }]
      : []),
    reviewsOf(reviewsPending, reviewsBaseline ?? reviewsPending, reviewCap),
  ];
  const sum = (valueOf: (component: (typeof components)[number]) => number) =>
    components.reduce((total, component) => total + valueOf(component), 0);
  return {
    percent: percentOf(
      sum(({ weight, pct }) => weight * pct),
      sum(({ weight }) => weight),
    ),
    allDone: components.every(({ weight, pct }) => !weight || pct === 1),
    components,
  };
}
type DailyTarget = ReturnType<typeof computeDailyTarget>;
export type TargetComponent = DailyTarget['components'][number];

export function targetHeadline(target: DailyTarget | null, planStatus?: PlanStats['status']) {
  if (!target) return '';
  const { allDone, percent } = target;
  if (allDone) return "Today's target is done — brilliant. 🎉";
  if (percent >= 75) return 'Almost there — one more push.';
  if (planStatus === 'behind') return "You're behind the plan — clear today's list to catch up.";
  if (percent >= 40) return 'Good progress. Keep the momentum.';
  return percent > 0
    ? "You've started — keep going."
    : "Here's everything for today, in one place.";
}
