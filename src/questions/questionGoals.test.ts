import { storage } from '../core/kv';
import { readDailyGoal, readPlanQuestionTarget, saveDailyGoal } from './questionGoals';

test.each([
  [null, 20],
  ['', 20],
  ['0', 20],
  ['-5', 20],
  ['abc', 20],
  ['35', 35],
])('a stored goal of %j is %i', (stored, goal) => {
  storage.clearAll();
  if (stored !== null) storage.set('revision-daily-goal', stored);
  expect(readDailyGoal()).toBe(goal);
});

test.each([
  ['', 20],
  ['0', 20],
  ['1', 1],
  ['999', 500],
])('%j is saved as %i', (entry, goal) => {
  saveDailyGoal(entry);
  expect(readDailyGoal()).toBe(goal);
});

test.each([
  [null, 20],
  ['0', 20],
  ['abc', 20],
  ['-5', 20],
  ['14', 2],
  ['250', 36],
  // Less than one question a day.
  ['3', 0],
])('a weekly goal of %j asks the plan for %i a day', (stored, target) => {
  storage.clearAll();
  if (stored !== null) storage.set('pl-study-plan-weekly-goal-v1', stored);
  expect(readPlanQuestionTarget()).toBe(target);
});
