import { fromFirstShare, linePoints } from './chartShape';

const series = (...shares: (number | null)[]) =>
  shares.map((pct) => ({ dateStr: '2024-03-01', pct, goodPct: null, badPct: null }));

test.each([
  ['from edge to edge, 100% on top', series(0, 50, 100), 240, '30,128 130,69 230,10'],
  ['past a day without a share', series(100, null, 0), 240, '30,10 230,128'],
  ['only from the first share on', series(null, null, 25), 240, '230,98.5'],
  ['a single day goes from edge to edge', series(100), 240, '30,10 230,10'],
  ['no share, no line', series(null, null), 240, ''],
  ['no room for the plot', series(0, 100), 20, '30,128 30,10'],
])('the line: %s', (_, days, width, points) => {
  expect(linePoints(days, 'pct', width)).toBe(points);
});

test.each([
  ['before which there was no habit', series(null, null, 0, null, 50), [0, null, 50]],
  ['the first of all', series(100, null), [100, null]],
  ['none', series(null, null), [null, null]],
])('the chart begins at the first day with a share: %s', (_, days, shown) => {
  expect(fromFirstShare(days).map(({ pct }) => pct)).toEqual(shown);
});
