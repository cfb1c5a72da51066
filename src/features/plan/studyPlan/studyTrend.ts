import type { DailyProgressRow } from '../../../api/shapes/profile';
import { mondayOf } from '../../../core/dates';
import { displayText } from '../../../core/displayText';
import { percentOf } from '../../../core/percent';
import type { WeeklyGoal } from './ActivitySection';
import { readRows, sumQuestionsForRows } from './activityDays';
import type { ActivityModel, ActivityRange } from './activityModel';
import { buildEngagementNudge, buildHealthTips, computeHealthScore } from './learningHealth';

/** The answers since Monday, whatever range is shown. Analysis counts the same way. */
function goalWeekTotal(rows: DailyProgressRow[], today: string): number {
  const monday = mondayOf(today);
  return sumQuestionsForRows(readRows(rows.slice(-7)).filter(({ date }) => date >= monday));
}

/** The seven days up to today, or up to yesterday if those have more answers: today isn't over yet. */
function lastSevenDays(rows: DailyProgressRow[]) {
  const days = readRows(rows.slice(-8));
  const [current, previous] = [days.slice(-7), days.slice(-8, -1)];
  const wasMore = sumQuestionsForRows(previous) > sumQuestionsForRows(current);
  const counted = wasMore ? previous : current;
  const correct = counted.reduce((sum, { totalCorrect }) => sum + totalCorrect, 0);
  const totalAttempts = correct + counted.reduce((sum, { totalWrong }) => sum + totalWrong, 0);
  return {
    questions: sumQuestionsForRows(counted),
    totalAttempts,
    accuracyPct: totalAttempts > 0 ? percentOf(correct, totalAttempts, 1) : null,
  };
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

/** Weekly goal, health score, tips and encouragement for an activity model. */
export function studyTrend(
  model: ActivityModel,
  rows: DailyProgressRow[],
  { range, goal }: { range: ActivityRange; /** 0 for none. */ goal: number },
  today: string,
) {
  const weekly = weeklyGoal(goal, goalWeekTotal(rows, today));
  const facts = {
    weekSummary: model.weekSummary,
    weeklyGoal: goal,
    goalRemaining: weekly.remaining,
    goalProgressPct: weekly.progressPct,
    periodComparison: model.periodComparison,
    periodTotalQuestions: sumQuestionsForRows(model.weekDays),
    hasAnsweredToday: rows.some((row) => row.date === today && row.totalQuestions > 0),
  };
  const lastDays = lastSevenDays(rows);
  const streak = model.weekSummary?.streak ?? 0;
  return {
    model,
    weekly,
    health: computeHealthScore(
      // Without any answers, there is nothing to score.
      lastDays.totalAttempts > 0 || streak > 0 ? { ...lastDays, streak } : null,
      lastDays.questions,
      goal,
    ),
    tips: buildHealthTips(facts),
    nudge: buildEngagementNudge(facts, range),
  };
}

/** The figures as a text to share. */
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
    exam && `Exam: ${displayText(exam)}`,
  ]
    .filter(Boolean)
    .join('\n');
}
