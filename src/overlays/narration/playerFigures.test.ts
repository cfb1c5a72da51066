/*
 * Checks the arithmetic behind a narration player: word counts become estimated seconds and a
 * percentage, and seek positions become chunk indexes and back. The time cases run `countWords`
 * first, because `estimateTimes` works on its running totals.
 */
import { chunkAt, chunkAtPercent, countWords, estimateTimes, isAtPercent } from './playerFigures';

const words = (count: number) => 'word '.repeat(count);

test.each([
  // At the normal rate, 130 words take a minute.
  [
    { index: 0, rate: 1, seconds: 0 },
    { total: 60, chunk: 30, elapsed: 0, percent: 0 },
  ],
  [
    { index: 1, rate: 1, seconds: 6 },
    { total: 60, chunk: 30, elapsed: 36, percent: 60 },
  ],
  // A voice may take longer than the estimate.
  [
    { index: 1, rate: 1.5, seconds: 99 },
    { total: 40, chunk: 20, elapsed: 40, percent: 100 },
  ],
  [
    { index: 2, rate: 1, seconds: 0 },
    { total: 60, chunk: 0, elapsed: 60, percent: 100 },
  ],
])('at %j a narration of two equal chunks takes %j', (position, times) => {
  // The extra space yields empty strings, which `countWords` drops: the totals are 0, 65 and 130,
  // so each chunk takes 30 seconds.
  const { total, chunk, elapsed, percent } = estimateTimes(
    countWords([words(65), ` ${words(65)}`]),
    position,
  );
  // `Object.values` keeps the order of writing, so each row must list total, chunk, elapsed,
  // percent.
  expect([total, chunk, elapsed, percent].map(Math.round)).toEqual(Object.values(times));
});

test('a narration without words takes no time', () => {
  const position = { index: 0, rate: 1, seconds: 3 };
  // With a total of 0 the division is skipped, so percent is 0 and not NaN.
  expect(estimateTimes(countWords([]), position)).toMatchObject({
    total: 0,
    elapsed: 0,
    percent: 0,
  });
});

test('positions and percentages lead to chunks, and the current chunk marks the nearest percentages', () => {
  expect([-0.1, 0, 0.5, 1, 1.2].map((part) => chunkAt(part, 10))).toEqual([0, 0, 5, 9, 9]);
  expect([0, 25, 50, 75, 100].map((percent) => chunkAtPercent(percent, 10))).toEqual([
    0, 2, 5, 7, 9,
  ]);
  // Chunk 1 of 3 ends at 33 percent, and the tolerance is 50 / 3 + 1, about 17.7: 50 is 17 away
  // and counts, 0 is 33 away.
  expect([0, 25, 50, 75, 100].filter((percent) => isAtPercent(percent, 0, 3))).toEqual([25, 50]);
});
