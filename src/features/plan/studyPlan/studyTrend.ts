import type { DailyProgressRow } from '../../../api/shapes/profile';
import { percentOf } from '../../../core/percent';
import type { WeeklyGoal } from './ActivitySection';
import { getCalendarWeekMonToSunYmds, readRows, sumQuestionsForRows } from './activityDays';
import type { ActivityModel, ActivityRange, WeekView } from './activityModel';
import { buildEngagementNudge, buildHealthTips, computeHealthScore } from './learningHealth';

interface Shown {
  range: ActivityRange;
  weekView: WeekView;
  /** 0 for none. */
  goal: number;
}

/** The questions that count for the goal: those of the calendar week only while that is shown. */
function goalWeekTotal(rows: DailyProgressRow[], { range, weekView }: Shown, today: string) {
  const lastDays = readRows(rows.slice(-7));
  if (range !== 'week' || weekView !== 'calendar') return sumQuestionsForRows(lastDays);
  const week = getCalendarWeekMonToSunYmds(today);
  return sumQuestionsForRows(lastDays.filter(({ date }) => week.includes(date)));
}

function weeklyGoal(goal: number, weekTotal: number): WeeklyGoal {
  if (!goal) {
    return { goal, weekTotal, progressPct: null, remaining: null, label: 'No weekly goal set' };
  }
  const progressPct = Math.min(100, percentOf(weekTotal, goal, 1));
  const remaining = Math.max(0, goal - weekTotal);
  const label = progressPct >= 100 ? 'Weekly goal met' : `${remaining} to goal`;
  return { goal, weekTotal, progressPct, remaining, label };
}

/** All that a model and its rows say, measured against the goal. */
export function studyTrend(
  model: ActivityModel,
  rows: DailyProgressRow[],
  shown: Shown,
  today: string,
) {
  const { range, goal } = shown;
  const weekly = weeklyGoal(goal, goalWeekTotal(rows, shown, today));
  const facts = {
    weekSummary: model.weekSummary,
    weeklyGoal: goal,
    goalRemaining: weekly.remaining,
    goalProgressPct: weekly.progressPct,
    periodComparison: model.periodComparison,
    periodTotalQuestions: sumQuestionsForRows(model.weekDays),
  };
  return {
    model,
    weekly,
    health: computeHealthScore(model.weekSummary, weekly.weekTotal, goal),
    tips: buildHealthTips(facts),
    nudge: buildEngagementNudge(facts, range),
  };
}

/** The figures as a text to send to somebody. */
export function progressSummary(
  { model, weekly }: { model: ActivityModel; weekly: WeeklyGoal },
  exam: string,
): string {
  const {
    correct = 0,
    wrong = 0,
    accuracyPct = null,
    streak = 0,
    streakText,
  } = model.weekSummary ?? {};
  return [
    `Study plan — ${model.activityTitles.title}`,
    `${sumQuestionsForRows(model.weekDays)} attempted · ${correct} correct / ${wrong} wrong`,
    accuracyPct !== null && `Accuracy: ${accuracyPct}%`,
    streak > 0 && `Streak: ${streakText} ${streak === 1 ? 'day' : 'days'}`,
    weekly.goal > 0 && `Weekly goal progress: ${weekly.weekTotal} / ${weekly.goal}`,
    exam && `Exam: ${exam}`,
  ]
    .filter(Boolean)
    .join('\n');
}
