import type { ActivitySummary } from './activityModel';
import {
  buildEngagementNudge,
  buildHealthTips,
  computeHealthScore,
  healthScoreColor,
  type HealthFacts,
} from './learningHealth';

const summary = (
  streak: number,
  totalAttempts: number,
  accuracyPct: number | null,
): ActivitySummary => ({
  correct: 0,
  wrong: 0,
  activeDays: 0,
  activeDayCount: 0,
  activeDaysBadgeShort: '',
  accuracyBadgeLabel: '',
  accuracyPct,
  streak,
  streakText: String(streak),
  totalAttempts,
});

const facts = (changes: Partial<HealthFacts> = {}): HealthFacts => ({
  weekSummary: summary(0, 0, null),
  weeklyGoal: 0,
  goalRemaining: null,
  goalProgressPct: null,
  periodComparison: null,
  periodTotalQuestions: 0,
  hasAnsweredToday: false,
  ...changes,
});
const goal = (weeklyGoal: number, done: number): Partial<HealthFacts> => ({
  weeklyGoal,
  goalRemaining: weeklyGoal - done,
  goalProgressPct: (100 * done) / weeklyGoal,
});
const change = (delta: number, priorTotal = 50) => ({
  periodComparison: { priorTotal, delta, label: 'vs yesterday' },
});

test.each([
  ['a new user', summary(0, 0, null), 0, 0, 22, [0, 16.5, 5]],
  ['a week on the way', summary(0, 120, 75), 120, 150, 51, [0, 26.4, 24.8]],
  ['a long streak', summary(10, 50, 80), 150, 300, 77, [34, 16.5, 26.4]],
  ['two right answers', summary(1, 2, 100), 2, 0, 29, [4.3, 16.5, 8]],
  ['all that can be had', summary(30, 900, 100), 900, 300, 100, [34, 33, 33]],
] as const)('the health score of %s', (_, shown, week, weeklyGoal, score, parts) => {
  const [streak, ofGoal, accuracy] = parts;
  expect(computeHealthScore(shown, week, weeklyGoal)).toEqual({
    score,
    breakdown: { streak, goal: ofGoal, accuracy },
  });
});

test('the colour tells a good score from a poor one; without rows there is none', () => {
  expect([75, 74, 50, 49, null].map(healthScoreColor)).toEqual([
    '#10b981',
    '#f59e0b',
    '#f59e0b',
    '#f43f5e',
    '#9ca3af',
  ]);
  expect(computeHealthScore(null, 50, 100)).toEqual({ score: null, breakdown: null });
});

test.each<[string, HealthFacts, string[]]>([
  ['nothing was answered', facts(), ['start', 'focus']],
  ['nothing was loaded', facts({ weekSummary: null }), ['start', 'focus']],
  [
    'all of it could be better',
    facts({
      weekSummary: summary(1, 12, 65),
      periodTotalQuestions: 12,
      ...goal(100, 40),
      ...change(-5),
    }),
    ['accuracy', 'streak', 'weekly', 'momentum'],
  ],
  [
    'all is well',
    facts({ weekSummary: summary(9, 90, 90), periodTotalQuestions: 90, ...goal(90, 90) }),
    ['focus', 'range'],
  ],
])('tips when %s', (_, given, ids) => {
  expect(buildHealthTips(given).map(({ id }) => id)).toEqual(ids);
});

test.each<[string, HealthFacts, string | undefined]>([
  ['goal', facts({ ...goal(150, 120), ...change(9) }), '30 more to clear your weekly target'],
  ['crushed', facts({ ...goal(100, 100), ...change(9) }), 'Weekly target locked in'],
  ['up', facts(change(9)), 'Up 9 questions vs yesterday'],
  ['streak7', facts({ weekSummary: summary(7, 7, 50), ...change(0) }), '7 days straight'],
  ['streak3', facts({ weekSummary: summary(3, 7, 50), ...change(-1) }), '3-day streak'],
  ['today', facts(), 'Today is still open'],
  ['default', facts({ periodTotalQuestions: 1, ...change(1, 0) }), 'Shuffle the time range'],
])('the line of encouragement: %s', (key, given, start) => {
  const nudge = buildEngagementNudge(given, 'day');
  expect(nudge?.key).toBe(key);
  expect(nudge?.text).toContain(start);
});

test.each([
  [false, 'Practice today'],
  [true, 'Practice again tomorrow'],
])('what continues a streak if today has answers (%s): %s', (hasAnsweredToday, advice) => {
  const weekSummary = summary(1, 20, 90);
  const [tip] = buildHealthTips(facts({ weekSummary, periodTotalQuestions: 20, hasAnsweredToday }));
  expect(tip?.text).toMatch(`${advice} to build a streak`);
  const nudge = buildEngagementNudge(
    facts({ weekSummary: summary(3, 20, 90), hasAnsweredToday }),
    'week',
  );
  expect(nudge?.text).toMatch(`${advice} to extend it`);
});

test('other ranges than today never say that today is open; without rows there is no line', () => {
  expect(buildEngagementNudge(facts(), 'week')?.key).toBe('default');
  expect(buildEngagementNudge(facts({ weekSummary: null }), 'week')).toBeNull();
});
