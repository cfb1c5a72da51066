/*
 * Pins the arithmetic of levels: how odd input is clamped, what the curves yield at their bends,
 * and where stages and tiers begin and end.
 */
import { findBrainMode } from './catalogue';
import { clampLevel, paramsFor, stageOf, stagesInTier, tierOf } from './levels';

// Infinity becomes 1 and not 1000, because the check for a finite number comes before the clamp;
// null becomes 0 first and is then raised to 1.
it.each([
  [0, 1],
  [null, 1],
  ['x', 1],
  [Infinity, 1],
  ['12', 12],
  [2.5, 3],
  [1500, 1000],
])('reads level %p as %d', (asked, level) => {
  expect(clampLevel(asked)).toBe(level);
});

const all = ['+', '-', '*', '/'];
// The rows sit on both sides of a change, such as levels 500 and 501 for the lives. The par time
// is seconds × target × factor: 20 × 5 × 0.55 = 55 at level 1, and 7 × 20 × 0.42 = 58.8, so 59, at
// level 1000.
it.each([
  ['calc', 'sprint', 1, { max: 10, terms: 2, seconds: 20, target: 5, ops: ['+'], parSeconds: 55 }],
  ['calc', 'sprint', 20, { ops: ['+'] }],
  ['calc', 'sprint', 21, { ops: ['+', '-'], opsTier: 1 }],
  ['calc', 'sprint', 100, { max: 54, terms: 2 }],
  ['calc', 'sprint', 200, { max: 300, terms: 3, ops: all, parSeconds: 66 }],
  // From here on an "exp" curve climbs in a straight line.
  ['calc', 'sprint', 201, { max: 301 }],
  [
    'calc',
    'sprint',
    1000,
    { max: 700, terms: 4, seconds: 7, target: 20, lives: 1, parSeconds: 59 },
  ],
  ['calc', 'check', 1000, { terms: 3, seconds: 3, target: 27, parSeconds: 34 }],
  ['pairs', 'match', 100, { pairs: 6, budget: 238, seconds: 51, target: 5, parSeconds: 140 }],
  ['calc', 'add', 500, { lives: 3 }],
  ['calc', 'add', 501, { lives: 2 }],
  ['calc', 'add', 800, { lives: 2 }],
  ['calc', 'add', 801, { lives: 1 }],
])('%s / %s at level %d', (engineId, modeId, level, expected) => {
  expect(paramsFor(findBrainMode(engineId, modeId), level)).toMatchObject(expected);
});

it('cuts the levels into stages and tiers', () => {
  expect(stageOf(10)).toMatchObject({ index: 0, name: 'Warm Up', from: 1, to: 10 });
  expect(stageOf(11)).toMatchObject({ index: 1, name: 'Foundation' });
  expect(stageOf(1000)).toMatchObject({ number: 100, name: 'Ascension', from: 991, tierIndex: 9 });
  expect(tierOf(101)).toMatchObject({ name: 'Ascent', from: 101, to: 200, stageFrom: 10 });
  // Tier index 12 is clamped to 9, the last one.
  expect(stagesInTier(12).map(({ index }) => index)).toEqual([
    90, 91, 92, 93, 94, 95, 96, 97, 98, 99,
  ]);
});
