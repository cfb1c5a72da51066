import { axisLabel, axisMarks, bucketLabel } from './usageChart';

const HOUR = 3600;

test.each([
  [600, '0, 15m'],
  [2000, '0, 15m, 30m, 45m'],
  [HOUR - 1, '0, 15m, 30m, 45m, 1h'],
  [HOUR, '0, 1h'],
  [HOUR + 1, '0, 1h, 2h'],
  [4 * HOUR, '0, 1h, 2h, 3h, 4h'],
  [4 * HOUR + 1, '0, 2h, 4h, 6h'],
  [16 * HOUR + 1, '0, 5h, 10h, 15h, 20h'],
])('the axis for %i seconds', (most, labels) => {
  expect(axisMarks(most).map(axisLabel).join(', ')).toBe(labels);
});

test.each([
  ['2026-12-28', 'day', '12/28'],
  ['2026-12-28', 'week', '12/28'],
  ['2026-01', 'month', 'Jan 26'],
] as const)('%s by %s is %s', (key, granularity, label) => {
  expect(bucketLabel(key, granularity)).toBe(label);
});
