import { storage } from '../../../../core/kv';
import { readWeeklyGoal } from '../../../../questions/questionGoals';
import { computeGoalMilestones } from './goalMilestones';

const week = (...counts: number[]) =>
  counts.map((attempted, index) => ({ key: `2026-12-${21 + index}`, attempted }));

test.each([
  [150, [30, 0, 22, 25, 40, 0, 0], { perDay: 22, done: 117, metDays: 4, pct: 78, remaining: 33 }],
  [70, [0, 0, 20, 0, 0, 0, 0], { perDay: 10, done: 20, metDays: 1, pct: 28.6, remaining: 50 }],
  [7, [1, 0], { perDay: 1, metDays: 1 }],
  [8, [1, 0], { perDay: 2, metDays: 0, activeDays: 1 }],
  [10, [8, 4], { met: true, pct: 100, remaining: 0 }],
  [0, [3, 0, 1], { set: false, met: false, metDays: 2, pct: 0, remaining: 0 }],
  // Only seven days count.
  [70, [1, 1, 1, 1, 1, 1, 1, 50], { done: 7 }],
])('a goal of %d against %j', (weeklyGoal, counts, goal) => {
  expect(computeGoalMilestones({ weeklyGoal, buckets: week(...counts) }).goal).toMatchObject(goal);
});

test('only today is today, and has what was answered by now', () => {
  const facts = { buckets: week(1, 4, 0), todayKey: '2026-12-22' };
  const { days, goal } = computeGoalMilestones(facts);
  expect(days.map(({ isToday }) => isToday)).toEqual([false, true, false]);
  expect(goal.begunDays).toBe(2);
  expect(goal.todayCount).toBe(4);
  expect(computeGoalMilestones({ ...facts, answeredToday: 6 }).goal.done).toBe(7);
});

test.each([
  [0, { reachedCount: 0, last: null, next: 100, toNext: 100, pct: 0 }],
  [99, { next: 100, toNext: 1, pct: 99 }],
  [100, { reachedCount: 1, last: 100, next: 500, pct: 0 }],
  [1234, { reachedCount: 3, next: 2500, toNext: 1266, pct: 15.6 }],
  [100_000, { reachedCount: 9, next: null, toNext: 0, pct: 100, allDone: true }],
])('after %d answers', (lifetimeAttempted, milestone) => {
  const computed = computeGoalMilestones({ lifetimeAttempted });
  expect(computed.milestone).toMatchObject(milestone);
  expect(computed.hasData).toBe(lifetimeAttempted > 0);
});

test.each([
  ['150abc', 150],
  ['abc', 0],
  ['-20', 0],
])('a kept goal "%s" is %d', (text, goal) => {
  storage.set('pl-study-plan-weekly-goal-v1', text);
  expect(readWeeklyGoal()).toBe(goal);
});
