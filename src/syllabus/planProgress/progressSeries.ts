import type { DailyProgressRow } from '../../api/shapes/profile';
import { addDays } from '../../core/dates';
import { NO_ANSWERS } from '../../questions/answeredDays';

/** A day of the plan. In a thinned series, a point stands for all days since the point before. */
export interface PlanProgressPoint {
  date: string;
  isToday: boolean;
  isFuture: boolean;
  // Totals since the start; null where nothing is known of the day.
  plannedTopics: number;
  doneTopics: number | null;
  targetQuestions: number | null;
  solvedQuestions: number | null;
  uniqueQuestions: number | null;
  correctQuestions: number | null;
  wrongQuestions: number | null;
  skippedQuestions: number | null;
  seenQuestions: number | null;
  // Values of the day alone.
  dayPlannedTopics: number;
  dayDoneTopics: number | null;
  dayTargetQuestions: number | null;
  daySolvedQuestions: number | null;
  dayUniqueQuestions: number | null;
  /** Only in a thinned series. */
  daysCovered?: number;
}

type PerDay = ReadonlyMap<string, number>;

interface Days {
  startDate: string;
  count: number;
  today: string;
  planned: PerDay;
  done: PerDay;
  /** Null for a day that has no target, which isn't a target of 0. */
  targetOf: (day: string) => number | null;
  answers: ReadonlyMap<string, DailyProgressRow>;
  /** The first day whose answers are known. */
  answersFrom: string;
}

/** One point per day, with the day's own values and the totals since the start. */
export function accumulateDays(days: Days) {
  const { startDate, count, today, planned, done, targetOf, answers, answersFrom } = days;
  const sum = { planned: 0, done: 0, target: 0 };
  const answered = { solved: 0, unique: 0, correct: 0, wrong: 0, skipped: 0 };

  const points = Array.from({ length: count }, (_, index): PlanProgressPoint => {
    const date = addDays(startDate, index);
    const isFuture = date > today;
    const hasAnswers = !isFuture && date >= answersFrom;
    const dayPlanned = planned.get(date) ?? 0;
    const dayDone = done.get(date) ?? 0;
    const dayTarget = targetOf(date);
    const dayAnswers = { ...NO_ANSWERS, ...(hasAnswers && answers.get(date)) };

    sum.planned += dayPlanned;
    sum.done += dayDone;
    sum.target += dayTarget ?? 0;
    answered.solved += dayAnswers.totalQuestions;
    answered.unique += dayAnswers.newQuestions;
    answered.correct += dayAnswers.totalCorrect;
    answered.wrong += dayAnswers.totalWrong;
    answered.skipped += dayAnswers.totalUnattempted;

    const ifPast = (value: number) => (isFuture ? null : value);
    const ifKnown = (value: number) => (hasAnswers ? value : null);
    return {
      date,
      isToday: date === today,
      isFuture,
      plannedTopics: sum.planned,
      doneTopics: ifPast(sum.done),
      targetQuestions: dayTarget === null ? null : sum.target,
      solvedQuestions: ifKnown(answered.solved),
      uniqueQuestions: ifKnown(answered.unique),
      correctQuestions: ifKnown(answered.correct),
      wrongQuestions: ifKnown(answered.wrong),
      skippedQuestions: ifKnown(answered.skipped),
      seenQuestions: ifKnown(answered.solved + answered.skipped),
      dayPlannedTopics: dayPlanned,
      dayDoneTopics: ifPast(dayDone),
      dayTargetQuestions: dayTarget,
      daySolvedQuestions: ifKnown(dayAnswers.totalQuestions),
      dayUniqueQuestions: ifKnown(dayAnswers.newQuestions),
    };
  });
  return { points, planTarget: sum.target, answered };
}
