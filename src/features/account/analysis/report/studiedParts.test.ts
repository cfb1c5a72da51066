/*
 * Checks which parts of a period count as studied, skipped, unknown or still ahead, and how many
 * can be judged. Small hand-made reports go through `partStates` directly or by way of
 * `activeParts`, with today passed in.
 */
import type { Report } from './reportFigures';
import { activeParts, partStates } from './studiedParts';

const day = (key: string, attempted = 0, focusSeconds = 0) => ({
  key,
  attempted,
  tests: 0,
  focusSeconds,
});
/**
 * A time without a zone is read as local, so the entry falls on the named day wherever the tests
 * run.
 */
const at = (time: string) => ({ at: new Date(time).toISOString() });
/** A week whose Thursday is 24 December. */
const week = [
  day('2026-12-21', 3),
  day('2026-12-22'),
  day('2026-12-23', 0, 1),
  day('2026-12-24'),
  day('2026-12-25'),
];

// In the first case two active days match the summary's 2, so the timeline is complete and the
// 22nd counts as skipped. In the last, the summary says 4 but just three days are found; the 22nd
// lies before the timeline's start on the 24th and stays unknown.
test.each([
  ['today is still open', [], 2, 'studied skipped studied ahead ahead', 1],
  [
    'what was revised or read counts, today too',
    [at('2026-12-24T06:00'), at('2026-12-22T21:00')],
    4,
    'studied studied studied studied ahead',
    0,
  ],
  [
    'a list that doesn’t go back far enough says nothing of earlier days',
    [at('2026-12-24T06:00')],
    4,
    'studied unknown studied studied ahead',
    0,
  ],
])('the days of a week: %s', (_, timeline, activeBuckets, states, skipped) => {
  const report = { timeline, summary: { activeBuckets } };
  const days = partStates(report as Report, week, '2026-12-24');
  expect(days).toEqual({ states: states.split(' '), studied: activeBuckets, skipped });
});

/**
 * `active` holds positions in `keys`, not keys. The summary agrees with the buckets unless a case
 * overrides it.
 */
const partsOf = (keys: (string | number)[], active: number[], timeline: object[] = []) => {
  const buckets = keys.map((key, index) => ({
    key,
    attempted: active.includes(index) ? 9 : 0,
    tests: 0,
    focusSeconds: 0,
  }));
  const summary = { activeBuckets: active.length, totalBuckets: keys.length };
  return { buckets, summary, timeline } as unknown as Report;
};
const january = ['2026-01-01', '2026-01-02', '2026-01-03'];
const year = ['2026-01', '2026-02', '2026-03'];

// On 3 January with one active day, the 2nd is skipped and the 3rd is ahead, so 3 - 1 = 2 parts
// can be judged. For a day no hour is ever ahead, hence 3 of 3.
test.each([
  ['a Monday morning, or the first of a month', partsOf(january, []), 'month', '2026-01-01', 0, 0],
  ['its evening, after an answer', partsOf(january, [0]), 'month', '2026-01-01', 1, 1],
  ['the next morning', partsOf(january, [0]), 'month', '2026-01-02', 1, 1],
  ['the morning after a day off', partsOf(january, [0]), 'month', '2026-01-03', 1, 2],
  ['a month that is over', partsOf(january, [0]), 'month', '2026-02-01', 1, 3],
  ['1 January', partsOf(year, []), 'year', '2026-01-01', 0, 0],
  ['1 February', partsOf(year, [0]), 'year', '2026-02-01', 1, 1],
  ['a year in February', partsOf(year, [0, 1]), 'year', '2026-02-28', 2, 2],
  // Only read or revised today.
  [
    'a day without answers',
    {
      ...partsOf(january, [0], [at('2026-01-02T07:00')]),
      summary: { activeBuckets: 2, totalBuckets: 3 },
    } as Report,
    'month',
    '2026-01-02',
    2,
    2,
  ],
  ['the hours of a day', partsOf([0, 1, 2], [1]), 'day', '2026-01-01', 1, 3],
] as const)('parts that can be judged: %s', (_, report, period, today, active, judged) => {
  expect(activeParts(report, period, today)).toEqual({ active, judged });
});
