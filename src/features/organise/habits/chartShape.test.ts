/*
 * Checks how a series of daily shares becomes the line of a chart: where it begins, where it ends
 * and through which points it runs.
 */
import { fromFirstShare, linePoints, withoutOpenDay } from './chartShape';

const series = (...shares: (number | null)[]) =>
  shares.map((pct) => ({ dateStr: '2024-03-01', pct, goodPct: null, badPct: null }));

// The plot is 118 high and y grows downwards, so 25% lies at 118 × 0.75 = 88.5. Days without a
// share still take up their step: the third of three is at x = 200.
test.each([
  ['from edge to edge, 100% on top', series(0, 50, 100), 200, '0,118 100,59 200,0'],
  ['past a day without a share', series(100, null, 0), 200, '0,0 200,118'],
  ['only from the first share on', series(null, null, 25), 200, '200,88.5'],
  ['a single day goes from edge to edge', series(100), 200, '0,0 200,0'],
  ['no share, no line', series(null, null), 200, ''],
])('the line: %s', (_, days, width, points) => {
  expect(linePoints(days, 'pct', width)).toBe(points);
});

test.each([
  ['before which there was no habit', series(null, null, 0, null, 50), [0, null, 50]],
  ['the first of all', series(100, null), [100, null]],
  ['none, as on the first morning', series(null, null), [null]],
])('the chart begins at the first day with a share: %s', (_, days, shown) => {
  expect(fromFirstShare(days).map(({ pct }) => pct)).toEqual(shown);
});

const byType = (goodPct: number, badPct: number | null) => {
  const pct = badPct === null ? goodPct : (goodPct + badPct) / 2;
  return { dateStr: '2024-03-01', pct, goodPct, badPct };
};

// With both types, the overall share rises from 50 to 75, yet the good one falls from 100 to 50,
// which is enough to drop today. In the last row today has no bad share, and a missing share
// doesn't count as behind.
test.each([
  ['today, once as much is ticked', series(0, 50, 50), [0, 50, 50]],
  ['yesterday, while less is', series(0, 100, 50), [0, 100]],
  ['yesterday, while nothing is', series(0, 0, null), [0, 0]],
  ['today, which is the first day', series(50), [50]],
  ['nowhere, without any', series(null), []],
  ['yesterday, while less of the good ones is', [byType(100, 0), byType(50, 100)], [50]],
  ['today, when only good ones are', [byType(50, 100), byType(100, null)], [75, 100]],
])('the line ends %s', (_, days, drawn) => {
  expect(withoutOpenDay(days).map(({ pct }) => pct)).toEqual(drawn);
});
