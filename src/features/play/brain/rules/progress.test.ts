import {
  isStageUnlocked,
  isTierUnlocked,
  isUnlocked,
  mergeProgress,
  nextLevel,
  readProgress,
  recordLevel,
  stageStars,
  tierStars,
  writeProgress,
} from './progress';

const none = { stars: {}, highest: 0 };
const storeOf = (text: string | null) => ({ getItem: () => text, setItem: jest.fn() });

it('keeps the best result of a level', () => {
  const two = recordLevel(none, 3, 2);
  expect(two).toEqual({ stars: { 3: 2 }, highest: 3 });
  expect(recordLevel(two, 3, 1)).toEqual(two);
  expect(recordLevel(two, 3, 3).stars).toEqual({ 3: 3 });
  expect(recordLevel(two, 4, 0)).toEqual(two);
  expect(none).toEqual({ stars: {}, highest: 0 });
});

it('opens a level, stage or tier once the level before it has a star', () => {
  expect([1, 2].map((level) => isUnlocked(none, level))).toEqual([true, false]);
  // The service can know of a level whose predecessor was never cleared.
  const gap = { stars: { 1: 3, 3: 1, 10: 1, 100: 2, 1000: 1 }, highest: 1000 };
  expect(nextLevel(gap)).toBe(2);
  expect([2, 3, 4, 1001].map((level) => isUnlocked(gap, level))).toEqual([
    true,
    false,
    true,
    false,
  ]);
  expect([0, 1, 2].map((stage) => isStageUnlocked(gap, stage))).toEqual([true, true, false]);
  expect([0, 1, 2].map((tier) => isTierUnlocked(gap, tier))).toEqual([true, true, false]);
  expect(stageStars(gap, 0)).toEqual({ earned: 5, max: 30 });
  expect(tierStars(gap, 0)).toEqual({ earned: 7, cleared: 4, max: 300, levels: 100 });
});

it('offers the last level again when all have stars', () => {
  const stars = Object.fromEntries(Array.from({ length: 1000 }, (_, at) => [at + 1, 1]));
  expect(nextLevel({ stars, highest: 1000 })).toBe(1000);
});

it('takes the better of what the phone and the service know', () => {
  const local = { stars: { 1: 3, 2: 1 }, highest: 2 };
  const server = { stars: { 1: 1, 2: 2, 3: 1 }, highest: 3 };
  const merged = { stars: { 1: 3, 2: 2, 3: 1 }, highest: 3 };
  expect(mergeProgress(local, server)).toEqual(merged);
  expect(mergeProgress(merged, server)).toEqual(merged);
  expect(mergeProgress(local, {})).toEqual(local);
});

it.each([
  [null, none],
  ['', none],
  ['{"stars', none],
  ['null', none],
  ['{"stars":[1,2],"highest":"Infinity"}', none],
  ['{"stars":null,"highest":"7"}', { stars: {}, highest: 7 }],
])('reads %p from the phone', (text, expected) => {
  expect(readProgress(storeOf(text), 'calc', 'sprint')).toEqual(expected);
});

it('goes on when the phone can neither read nor write', () => {
  const fail = () => {
    throw new Error('full');
  };
  const broken = { getItem: fail, setItem: fail };
  const progress = { stars: { 1: 2 }, highest: 1 };
  expect(readProgress(broken, 'calc', 'sprint')).toEqual(none);
  expect(writeProgress(broken, 'calc', 'sprint', progress)).toBe(progress);
});
