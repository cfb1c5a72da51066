/*
 * Checks how standingOf judges two results from the viewer's side, and how playTime and exactScore
 * write their numbers. Both players start from the same result, so a single changed field of the
 * friend's shows whether score, right answers or time decided.
 */
import type { ChallengeResult } from './standing';
import { exactScore, playTime, standingOf } from './standing';

const result = (userId: string, more: Partial<ChallengeResult> = {}): ChallengeResult => ({
  userId,
  name: userId,
  score: 430,
  correctCount: 9,
  answered: 12,
  bestStreak: 3,
  totalTimeMs: 60_000,
  outcome: 'lost',
  ...more,
});

test.each([
  ['a', { totalTimeMs: 75_000 }, 'You won', 'same score — you finished faster'],
  ['b', { totalTimeMs: 75_000 }, 'You lost', 'same score — they finished faster'],
  ['b', { score: 500 }, 'You won', 'on score'],
  ['a', { correctCount: 10 }, 'You lost', 'on correct answers'],
  ['a', {}, 'Dead heat', ''],
])('to "%s", against %j: %s', (viewer, friend, label, reason) => {
  // Player b carries the change. With 75 seconds against a's 60, a reads "You won" and b reads
  // "You lost" from the same pair.
  const results = [result('a'), result('b', friend)];
  expect(standingOf({ results }, viewer).verdict).toMatchObject({ label, reason });
});

test('who has not played sees no verdict', () => {
  const results = [result('a'), result('b', { score: 1 })];
  // Here c has no result, so theirs is filled but nothing can be compared. A lone result gives no
  // verdict either, and absent results become an empty list.
  expect(standingOf({ results }, 'c')).toMatchObject({ verdict: null, theirs: { userId: 'a' } });
  expect(standingOf({ results: [result('a')] }, 'a')).toMatchObject({ verdict: null });
  expect(standingOf({}, 'a')).toMatchObject({ results: [], verdict: null });
});

test('times and prizes read as people write them', () => {
  // 59600 ms rounds up to 60 seconds, which has to carry into 1:00 and not read 0:60. Values that
  // aren't numbers read as no time.
  expect([0, 59_600, 125_000, 'soon', undefined].map(playTime)).toEqual([
    '0:00',
    '1:00',
    '2:05',
    '0:00',
    '0:00',
  ]);
  // Prizes are grouped the Indian way, the last three digits and then pairs; survival points stay
  // ungrouped.
  expect(exactScore('millionaire', 12_500_000)).toBe('1,25,00,000');
  expect(exactScore('survival', 4450)).toBe('4450');
});
