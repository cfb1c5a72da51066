import { useState } from 'react';
import { shallowEqual } from 'react-redux';
import { answeredOn, type Answered } from '../../../api/answeredAt';
import { useDailyQuizBegun } from '../../../api/dailyWindows';
import { reviewBaseline } from '../../../api/reviewsOfDay';
import { listOf, recordsOf } from '../../../core/fields';
import { readDailyGoal, useGoal } from '../../../questions/questionGoals';
import { useMissingAnswers } from '../../../questions/waitingAnswers';
import type { TodayAnswers } from './useTodayAnswers';

const sumOf = (counts: (number | null)[]): number | null =>
  counts.reduce((sum, count) => (sum === null || count === null ? null : sum + count), 0);

const isOf = (day: string, answer: Answered | undefined) =>
  answer !== undefined && answeredOn(answer) === day;

/** The same object until a value in it changes: with another one, cards would be drawn again. */
function useSame<Values extends object>(values: Values): Values {
  const [held, setHeld] = useState(values);
  if (shallowEqual(held, values)) return held;
  setHeld(values);
  return values;
}

/** The day in numbers. Null is what isn't known: it must not look like a 0. */
export function useTodayCounts(answers: TodayAnswers) {
  const { today } = answers.plan;

  const mistakes = answers.mistakes.currentData;
  const fading = answers.fading.currentData;
  const revisions = answers.revisions.currentData;
  const todos = answers.todos.currentData;
  const report = answers.report.currentData?.data;

  const mistakesDue = mistakes ? (mistakes.stats?.dueNow ?? 0) : null;
  const powerFading = fading ? (fading.stats?.fading ?? 0) : null;
  const revisionsDue = revisions ? listOf(revisions.data?.due).length : null;
  const isMistakesOld = useMissingAnswers(mistakes?.answeredAt) > 0;
  const isFadingOld = useMissingAnswers(fading?.answeredAt) > 0;
  // While answers wait on the phone there are fewer, but at most so many: the ring must not jump.
  const reviewsPending = sumOf([mistakesDue, powerFading, revisionsDue]);
  // Yesterday evening's would pass for this morning's work.
  const areOfToday = [mistakes, fading, revisions].every((answer) => isOf(today, answer));
  return useSame({
    questionGoal: useGoal(readDailyGoal),
    questionsDone: answers.answeredToday?.answers ?? null,
    mistakesDue: isMistakesOld ? null : mistakesDue,
    powerFading: isFadingOld ? null : powerFading,
    revisionsDue,
    reviewsPending,
    reviewsBaseline: areOfToday ? reviewBaseline(today) : null,
    openTodos: todos
      ? recordsOf(todos.todos).filter(({ isCompleted }) => !isCompleted).length
      : null,
    dailyQuizDone: useDailyQuizBegun(report),
  });
}
export type TodayCounts = ReturnType<typeof useTodayCounts>;
