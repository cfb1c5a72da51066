/*
 * Pins how a finished test is compared with the saved ones. The first table covers finding this
 * test in the history and building the trend; the second covers the wording of the changes and
 * whether they count as better.
 */
import type { SavedTest } from '../../../../api/shapes/profile';
import type { TestSummary } from '../scoreTest';
import { changesSince, earlierTests } from './earlierTests';

const MINUTE = 60_000;
/**
 * Just the fields that these cases need, hence the cast.
 */
const summary = {
  endedAt: 5_400,
  accuracy: 70,
  totalTimeMs: 12 * MINUTE,
  total: 20,
} as TestSummary;

/**
 * The time is `unknown` because the cases pass numbers, date strings and nothing at all.
 */
const saved = (testEndTime: unknown, accuracy: number) =>
  ({ testEndTime, accuracy }) as Partial<SavedTest>;
/**
 * This test as the history returns it, with the same end and accuracy as the summary.
 */
const self = saved(5_400, 70);

// Histories run from newest to oldest, trends the other way round, with this test at the end and
// 64.5 rounded to 65. The time given to the second is 5,000 ms, yet it still counts as the test
// that ended at 5,400. A history without this test gives no trend, and a long one is cut to eight
// values.
test.each([
  ['only this test', [self], []],
  ['one before it', [self, saved(4_000, 64.5)], [65, 70]],
  [
    'this test with its end as a date',
    [saved(new Date(5_400).toISOString(), 70), saved(0, 9)],
    [9, 70],
  ],
  ['this test to the second', [saved('1970-01-01T05:30:05+05:30', 70), saved(0, 9)], [9, 70]],
  ['this test twice', [self, self, saved(4_000, 10)], [10, 70]],
  ['only this test, twice', [self, self], []],
  ['this test not yet', [saved(4_000, 10), saved(3_000, 20)], []],
  ['tests without a time', [saved(undefined, 10), saved(undefined, 20)], []],
  [
    'many',
    [self, ...[8, 7, 6, 5, 4, 3, 2, 1].map((nth) => saved(nth, nth))],
    [2, 3, 4, 5, 6, 7, 8, 70],
  ],
])('a history with %s', (_, history, trend) => {
  const earlier = earlierTests(history, summary);
  expect(earlier.trend).toEqual(trend);
  // A previous test is there exactly when there is a trend, and it is never this test itself.
  expect(earlier.previous?.accuracy !== undefined).toBe(trend.length > 0);
  expect(earlier.previous?.testEndTime).not.toBe(summary.endedAt);
});

// From 64.5 to 70 is 5.5 better, and 12 minutes after 15 is 3 fewer, which also counts as better.
// A difference of 0.001 rounds to none and is neither. The time is left out if the earlier one is
// zero or the number of questions differs; a missing accuracy counts as 0.
test.each([
  [
    { accuracy: 64.5, totalTimeMs: 15 * MINUTE },
    [
      ['▲5.5% vs last', true],
      ['-3m time', true],
    ],
  ],
  [
    { accuracy: 70.1, totalTimeMs: 10 * MINUTE },
    [
      ['▼0.1% vs last', false],
      ['+2m time', false],
    ],
  ],
  [
    { accuracy: 70.001, totalTimeMs: 12 * MINUTE },
    [
      ['=0% vs last', undefined],
      ['0m time', undefined],
    ],
  ],
  [{ totalTimeMs: 0 }, [['▲70% vs last', true]]],
  [{ accuracy: 60, totalTimeMs: MINUTE, totalQuestions: 5 }, [['▲10% vs last', true]]],
])('since %j', (previous, changes) => {
  // The question count matches the summary's unless a case overrides it, which is why it comes
  // before the spread.
  expect(
    changesSince({ totalQuestions: 20, ...previous }, summary).map(({ text, isBetter }) => [
      text,
      isBetter,
    ]),
  ).toEqual(changes);
});
