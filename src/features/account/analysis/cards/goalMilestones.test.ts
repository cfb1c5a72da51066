/*
 * Checks how a week of daily counts becomes goal progress, which days may be judged, and how a
 * lifetime count maps to milestones. The cases feed `computeGoalMilestones` through `week`, which
 * numbers its days from Monday, 2026-12-21. The last test is about the goal itself, as it is read
 * back from storage.
 */
import { storage } from '../../../../core/kv';
import { readWeeklyGoal } from '../../../../questions/questionGoals';
import { computeGoalMilestones } from './goalMilestones';

const week = (...counts: number[]) =>
  counts.map((attempted, index) => ({ key: `2026-12-${21 + index}`, attempted }));

// The goal per day is rounded up: 150 / 7 gives 22, which 30, 22, 25 and 40 reach, and their sum
// of 117 is 78% of 150. With a goal of 8, a day needs 2, so a single answer makes it active but
// not met. Without a goal, one answer is enough to meet a day.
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
  expect(goal.todayCount).toBe(4);
  // The live count replaces the 4 of the report instead of adding to it: 1 + 6 + 0 = 7.
  expect(computeGoalMilestones({ ...facts, answeredToday: 6 }).goal.done).toBe(7);
});

/** Monday to Wednesday; it is Thursday the 24th, on which nothing or little has been answered. */
const UNTIL_THURSDAY = [30, 20, 5];
// The numbers after the counts are the active days of the last 90, the days met and the days
// judged. A goal of 140 asks for 20 a day. Today is judged only once it has met that, so 19 on
// Thursday leaves three judged days and 20 makes four.
test.each([
  ['a Thursday at 7 in the morning', UNTIL_THURSDAY, 40, 2, 3],
  ['its evening, below the pace', [...UNTIL_THURSDAY, 19], 41, 2, 3],
  ['its evening, at the pace', [...UNTIL_THURSDAY, 20], 41, 3, 4],
  ['the first evening of a new account', [0, 0, 0, 25], 1, 1, 1],
  ['the second morning of a new account', [0, 0, 25], 1, 1, 1],
  ['a new account without answers', [], 0, 0, 0],
  ['an old account after some days off', [], 3, 0, 3],
])('days that can be judged: %s', (_, counts, activeDaysLast90, metDays, judgedDays) => {
  const buckets = week(...counts, ...Array<number>(7 - counts.length).fill(0));
  const facts = { weeklyGoal: 140, buckets, activeDaysLast90, todayKey: '2026-12-24' };
  expect(computeGoalMilestones(facts).goal).toMatchObject({ metDays, judgedDays });
});

test('on a Monday morning, no day of the week can be judged', () => {
  const facts = { buckets: week(0, 0, 0), activeDaysLast90: 7, todayKey: '2026-12-21' };
  expect(computeGoalMilestones(facts).goal).toMatchObject({ activeDays: 0, judgedDays: 0 });
});

// Progress runs from the last milestone to the next, not from zero: 1234 is 234 of the 1500
// between 1000 and 2500, or 15.6%. So it falls back to 0 on reaching 100.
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
