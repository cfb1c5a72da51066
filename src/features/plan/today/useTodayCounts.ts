import { useState } from 'react';
import { shallowEqual } from 'react-redux';
import { answeredOn, type Answered } from '../../../api/answeredAt';
import { useDailyQuizStarted } from '../../../api/dailyWindows';
import { reviewBaseline } from '../../../api/reviewsOfDay';
import { listOf, recordsOf } from '../../../core/fields';
import { readDailyGoal, useGoal } from '../../../questions/questionGoals';
import { useMissingAnswers } from '../../../questions/queuedAnswers';
import type { TodayAnswers } from './useTodayAnswers';

const sumOf = (counts: (number | null)[]): number | null =>
  counts.reduce((sum, count) => (sum === null || count === null ? null : sum + count), 0);

const isFrom = (day: string, answer: Answered | undefined) =>
  answer !== undefined && answeredOn(answer) === day;

/** Returns the same object until one of its values changes: a new one would re-render cards. */
function useShallowStable<Values extends object>(values: Values): Values {
  const [stable, setStable] = useState(values);
  if (shallowEqual(stable, values)) return stable;
  setStable(values);
  return values;
}

/** The day in numbers. Null means unknown, which must not look like 0. */
export function useTodayCounts(answers: TodayAnswers, today: string) {
  const mistakes = answers.mistakes.currentData;
  const fading = answers.fading.currentData;
  const revisions = answers.revisions.currentData;
  const todos = answers.todos.currentData;
  const report = answers.report.currentData?.data;

  const mistakesDue = mistakes ? (mistakes.stats?.dueNow ?? 0) : null;
  const powerFading = fading ? (fading.stats?.fading ?? 0) : null;
  const revisionsDue = revisions ? listOf(revisions.data?.due).length : null;
  const areMistakesOutdated = useMissingAnswers(mistakes?.answeredAt) > 0;
  const isFadingOutdated = useMissingAnswers(fading?.answeredAt) > 0;
  // An upper limit while answers wait on the phone: they may have done some reviews. Null would make the ring
  // jump.
  const reviewsPending = sumOf([mistakesDue, powerFading, revisionsDue]);
  // With yesterday's answers, last evening's reviews would count as done this morning.
  const areAllFromToday = [mistakes, fading, revisions].every((answer) => isFrom(today, answer));
  return useShallowStable({
    questionGoal: useGoal(readDailyGoal),
    questionsDone: answers.answeredToday?.answers ?? null,
    mistakesDue: areMistakesOutdated ? null : mistakesDue,
    powerFading: isFadingOutdated ? null : powerFading,
    revisionsDue,
    reviewsPending,
    reviewsBaseline: areAllFromToday ? reviewBaseline(today) : null,
    openTodos: todos
      ? recordsOf(todos.todos).filter(({ isCompleted }) => !isCompleted).length
      : null,
    dailyQuizDone: useDailyQuizStarted(report),
  });
}
export type TodayCounts = ReturnType<typeof useTodayCounts>;
