/*
 * Checks the date arithmetic and the wording of report periods. The functions get a fixed today of
 * Wednesday 7 January 2026 where they need one, so the results don't depend on the clock.
 */
import type { ReportPeriod } from '../../../../api/shapes/study';
import {
  bucketLabel,
  bucketShortLabel,
  formatReportDuration,
  isLatestPeriod,
  periodLabel,
  stepAnchor,
} from './reportPeriods';

// Month steps land on the first: from 31 March one step back is 1 February, where keeping the 31st
// would overflow into March. A year step keeps month and day, so 29 February 2028 rolls over to 1
// March 2029.
test.each<[string, ReportPeriod, -1 | 1, string]>([
  ['2026-01-01', 'day', -1, '2025-12-31'],
  ['2026-01-07', 'week', 1, '2026-01-14'],
  ['2026-01-31', 'month', 1, '2026-02-01'],
  ['2026-03-31', 'month', -1, '2026-02-01'],
  ['2026-01-15', 'month', -1, '2025-12-01'],
  ['2028-02-29', 'year', 1, '2029-03-01'],
])('from %s, a %s moved by %i is %s', (anchor, period, steps, next) => {
  expect(stepAnchor(anchor, period, steps)).toBe(next);
});

test.each<[string, ReportPeriod, string]>([
  ['2026-01-07', 'day', 'Today'],
  ['2026-01-06', 'day', 'Yesterday'],
  ['2026-01-05', 'day', 'Mon, Jan 5, 2026'],
  ['2026-01-08', 'day', 'Thu, Jan 8, 2026'],
  ['2026-01-07', 'week', 'Jan 5 – 11, 2026'],
  ['2026-01-11', 'week', 'Jan 5 – 11, 2026'],
  ['2026-01-01', 'week', 'Dec 29, 2025 – Jan 4, 2026'],
  ['2026-01-31', 'month', 'January 2026'],
  ['2026-01-31', 'year', '2026'],
])('%s, as a %s, is headed %s', (anchor, period, heading) => {
  expect(periodLabel(anchor, period, '2026-01-07')).toBe(heading);
});

// An hour may come as number or text. 0 and 12 both read 12, as `hour % 12` gives 0 there, and
// hour 23 ends at `24 % 24`, which is 12 AM.
test.each<[string | number, ReportPeriod, string, string]>([
  [0, 'day', '12 AM – 1 AM', '12A'],
  [11, 'day', '11 AM – 12 PM', '11A'],
  [12, 'day', '12 PM – 1 PM', '12P'],
  ['23', 'day', '11 PM – 12 AM', '11P'],
  ['2026-01-04', 'week', 'Sun, Jan 4', 'Sun'],
  ['2026-01-04', 'month', 'Sun, Jan 4', '4'],
  ['2026-03', 'year', 'Mar 2026', 'Mar'],
])('the part %s of a %s is called %s, in short %s', (key, period, long, short) => {
  expect([bucketLabel(key, period), bucketShortLabel(key, period)]).toEqual([long, short]);
});

test.each<[string, ReportPeriod, boolean]>([
  ['2026-01-06', 'day', false],
  ['2026-01-08', 'day', true],
  // The week of Wednesday the 7th.
  ['2026-01-05', 'week', true],
  ['2026-01-04', 'week', false],
  ['2026-01-01', 'month', true],
  ['2025-12-31', 'month', false],
  ['2026-12-31', 'year', true],
  ['2025-12-31', 'year', false],
])('nothing follows %s as a %s: %s', (anchor, period, isLatest) => {
  expect(isLatestPeriod(anchor, period, '2026-01-07')).toBe(isLatest);
});

// From an hour upwards the seconds are dropped: 3959 is 1 hour, 5 minutes and 59 seconds.
test.each([
  [undefined, '0s'],
  [-5, '0s'],
  [45, '45s'],
  [187, '3m 7s'],
  [3600, '1h 0m'],
  [3959, '1h 5m'],
])('%s seconds read %s', (seconds, text) => {
  expect(formatReportDuration(seconds)).toBe(text);
});
