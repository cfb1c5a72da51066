/*
 * Checks the sentences of `highlightsOf` and their order. Each case goes through the real
 * `bucketsOf` and `trendsOf` first, so it also covers how the three work together. The expected
 * lists are complete: a sentence too many fails as well.
 */
import type { ReportPeriod } from '../../../../api/shapes/study';
import { highlightsOf } from './highlights';
import { bucketsOf, trendsOf, type Report, type ReportBasis } from './reportFigures';

/**
 * Counts by question are half of those by attempt, so the two bases give different numbers but the
 * same accuracy.
 */
const bucket = (key: string | number, attempted: number, correct: number) => ({
  key,
  attempted,
  correct,
  uniqueAttempted: attempted / 2,
  uniqueCorrect: correct / 2,
});

function textsFor(period: ReportPeriod, basis: ReportBasis, sent: object) {
  const report = sent as Report;
  const buckets = bucketsOf(report, period, basis);
  // The key is a month long past on the given day, so falls are reported too and not held back as
  // in a period that still runs.
  const trends = trendsOf(report, basis, '2026-01', '2026-12-24');
  const today = '2026-12-24';
  return highlightsOf({ report, period, basis, buckets, trends, today }).map(({ text }) => text);
}

const summary = {
  attempted: 40,
  accuracy: 60,
  activeBuckets: 3,
  totalBuckets: 7,
  focus: { seconds: 150 },
  unique: { attempted: 1, accuracy: 60, repeats: 1 },
};
/**
 * Against the summary, accuracy falls from 65 to 60, by 5 points, and focus time grows from 100 to
 * 150 seconds, by 50%.
 */
const previous = { attempted: 10, accuracy: 65, focusSeconds: 100 };
/**
 * Jan 6 and Jan 7 tie at 18 answers, and the earlier one is named as the busiest. Jan 5 has 4 of 4
 * right but too few answers to be the best, so Jan 7 wins with 12 of 18, which is 67%.
 */
const buckets = [
  bucket('2026-01-05', 4, 4),
  bucket('2026-01-06', 18, 9),
  bucket('2026-01-07', 18, 12),
];

test.each<[string, ReportPeriod, ReportBasis, object, string[]]>([
  [
    'the first four that apply',
    'week',
    'attempts',
    { summary, previous, buckets },
    [
      'Most productive: Tue, Jan 6 — 18 questions',
      'Best accuracy: 67% on Wed, Jan 7',
      '1 different question · 1 repeat answer',
      'Accuracy down 5 pts vs last week',
    ],
  ],
  [
    'no parts of a day',
    'day',
    'attempts',
    { summary, previous: { ...previous, accuracy: 61 }, buckets: [bucket(9, 18, 12)] },
    [
      '1 different question · 1 repeat answer',
      'Accuracy down 1 pt vs yesterday',
      'Focus time up 50% vs yesterday',
    ],
  ],
  [
    'months of a year',
    'year',
    'attempts',
    {
      summary: { ...summary, unique: undefined },
      previous: { focusSeconds: 300 },
      buckets: [bucket('2026-01', 4, 4)],
    },
    [
      'Most productive: Jan 2026 — 4 questions',
      'Studied on 3 of 7 months',
      'Focus time down 50% vs last year',
    ],
  ],
  [
    'different questions',
    'month',
    'unique',
    { summary: { unique: { attempted: 9 } }, buckets },
    ['Most productive: Tue, Jan 6 — 9 different questions', 'Best accuracy: 67% on Wed, Jan 7'],
  ],
  ['nothing', 'week', 'attempts', { summary: {}, buckets: [bucket('2026-01-05', 0, 0)] }, []],
])('%s', (_, period, basis, report, texts) => {
  expect(textsFor(period, basis, report)).toEqual(texts);
});
