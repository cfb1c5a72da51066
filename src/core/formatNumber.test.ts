import { formatFigure } from './formatNumber';

test.each([
  [100 / 3, '33.33'],
  ['45.860', '45.86'],
  [1210854977, '1,21,08,54,977'],
  [-12345.678, '-12,345.68'],
  // A year, for all we know.
  [2011, '2011'],
  // An index of human development.
  [0.644, '0.644'],
  [0.0012345, '0.00123'],
  [0, '0'],
  ['n. a.', 'n. a.'],
  [null, ''],
])('the figure %j is shown as %j', (value, shown) => {
  expect(formatFigure(value)).toBe(shown);
});
