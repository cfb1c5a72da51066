import { tints } from '../../../ui/theme';
import { tenths } from '../../../core/percent';
import { pluralize } from '../../../core/pluralize';
import type { ActivityRange, ActivitySummary, PeriodComparison } from './activityModel';

const MAX_STREAK_POINTS = 34;
const MAX_PART_POINTS = 33;

export interface HealthScore {
  /** Null without a summary. */
  score: number | null;
  breakdown: { streak: number; goal: number; accuracy: number } | null;
}

type Practice = Pick<ActivitySummary, 'streak' | 'totalAttempts' | 'accuracyPct'>;

function accuracyPart({ totalAttempts, accuracyPct }: Practice): number {
  if (totalAttempts >= 3 && accuracyPct !== null) return (accuracyPct / 100) * MAX_PART_POINTS;
  return totalAttempts >= 1 ? 8 : 5;
}

/** Scores streak, weekly goal and accuracy, up to 100 points in all. */
export function computeHealthScore(
  summary: Practice | null,
  /** The answers of the last seven days, not of the goal's week, which starts at 0 every Monday. */
  weekTotal: number,
  /** 0 for none. */
  weeklyGoal: number,
): HealthScore {
  if (!summary) return { score: null, breakdown: null };
  const streak = Math.min(MAX_STREAK_POINTS, 4.25 * summary.streak);
  const goal = MAX_PART_POINTS * (weeklyGoal > 0 ? Math.min(1, weekTotal / weeklyGoal) : 0.5);
  const accuracy = accuracyPart(summary);
  return {
    score: Math.round(Math.max(0, Math.min(100, streak + goal + accuracy))),
    breakdown: {
      streak: tenths(streak),
      goal: tenths(goal),
      accuracy: tenths(accuracy),
    },
  };
}

export function healthScoreColor(score: number | null): string {
  if (score === null) return tints.slate;
  if (score >= 75) return tints.emerald;
  return score >= 50 ? tints.amber : tints.rose;
}

/** The figures that the tips and the line of encouragement are chosen by. */
export interface HealthFacts {
  weekSummary: ActivitySummary | null;
  /** 0 for none; `goalRemaining` and `goalProgressPct` are then null. */
  weeklyGoal: number;
  goalRemaining: number | null;
  goalProgressPct: number | null;
  periodComparison: PeriodComparison | null;
  periodTotalQuestions: number;
  hasAnsweredToday: boolean;
}

/** What the streak needs next. */
const nextPractice = ({ hasAnsweredToday }: HealthFacts): string =>
  hasAnsweredToday ? 'Practice again tomorrow' : 'Practice today';

export interface HealthTip {
  id: string;
  text: string;
  action: 'focus' | 'weekly_goal' | 'activity_range';
  actionLabel: string;
}

const MIN_TIPS = 2;
const MAX_TIPS = 4;

/** The most useful one first. */
export function buildHealthTips(facts: HealthFacts): HealthTip[] {
  const { weekSummary, goalRemaining, goalProgressPct, periodTotalQuestions } = facts;
  const { accuracyPct = null, totalAttempts = 0, streak = 0 } = weekSummary ?? {};
  const tips: HealthTip[] = [];
  const add = (id: string, action: HealthTip['action'], actionLabel: string, text: string) =>
    tips.push({ id, action, actionLabel, text });

  if (accuracyPct !== null && accuracyPct < 70 && totalAttempts >= 10) {
    add(
      'accuracy',
      'focus',
      'Open suggested focus',
      'Accuracy is under 70% with meaningful volume — prioritize review and shorter, focused sets.',
    );
  }
  if (streak < 2 && periodTotalQuestions > 0) {
    add(
      'streak',
      'focus',
      'Set up a focus session',
      `${nextPractice(facts)} to build a streak — consistency beats occasional long sessions.`,
    );
  }
  if (goalRemaining && goalProgressPct !== null && goalProgressPct < 90) {
    add(
      'weekly',
      'weekly_goal',
      'Jump to weekly goal',
      `${pluralize(goalRemaining, 'question')} to go for your weekly target — fit in one more block when you can.`,
    );
  }
  if (facts.periodComparison && facts.periodComparison.delta < 0) {
    add(
      'momentum',
      'focus',
      'Start from suggested focus',
      'Volume dipped versus your comparison window — a short session today stops the slide.',
    );
  }
  if (totalAttempts === 0 && periodTotalQuestions === 0) {
    add(
      'start',
      'focus',
      'Go to suggested focus',
      'No attempts in this view yet — start a focus session below to feed your stats.',
    );
  }
  if (tips.length < MIN_TIPS) {
    add(
      'focus',
      'focus',
      'Open suggested focus',
      'Use Suggested focus for adaptive practice on your weakest subject area.',
    );
  }
  if (tips.length < MIN_TIPS) {
    add(
      'range',
      'activity_range',
      'Change time range',
      'Switch between Today / Month / Year to see where your effort is landing over time.',
    );
  }
  return tips.slice(0, MAX_TIPS);
}

export interface EngagementNudge {
  key: 'goal' | 'crushed' | 'up' | 'streak7' | 'streak3' | 'default' | 'today';
  text: string;
}

export function buildEngagementNudge(
  facts: HealthFacts,
  range: ActivityRange,
): EngagementNudge | null {
  const { weekSummary, goalRemaining, goalProgressPct, periodComparison } = facts;
  if (!weekSummary) return null;
  const { streak, streakText } = weekSummary;

  if (goalRemaining && goalProgressPct !== null && goalProgressPct < 100) {
    const text = `${goalRemaining} more to clear your weekly target — close the gap with a focus run.`;
    return { key: 'goal', text };
  }
  if (goalProgressPct !== null && goalProgressPct >= 100) {
    return {
      key: 'crushed',
      text: 'Weekly target locked in — ride the momentum or bump the goal for a bigger challenge.',
    };
  }
  if (periodComparison && periodComparison.priorTotal > 0 && periodComparison.delta > 0) {
    const { delta, label } = periodComparison;
    const text = `Up ${pluralize(delta, 'question')} ${label} — you're beating your prior pace.`;
    return { key: 'up', text };
  }
  if (streak >= 7) {
    const text = `${streakText} days straight with practice — that consistency is hard to beat.`;
    return { key: 'streak7', text };
  }
  if (streak >= 3) {
    const text = `${streak}-day streak heating up. ${nextPractice(facts)} to extend it.`;
    return { key: 'streak3', text };
  }
  if (range !== 'day' || facts.periodTotalQuestions !== 0) {
    return {
      key: 'default',
      text: 'Shuffle the time range, read the trend, then launch a timed session from Suggested focus.',
    };
  }
  return {
    key: 'today',
    text: 'Today is still open — start a session below and put your first attempts on the board.',
  };
}
