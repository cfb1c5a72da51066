/*
 * Checks the calendar periods and the decimals of their percentages. The periods follow the local
 * calendar, so the expected figures need a time zone of +05:30.
 */
import { DAY_MS } from '../../../core/dates';
import { CALENDAR_PERIODS, elapsedPercent, percentPrecision } from './periods';

const percentsAt = (moment: string) => {
  const now = Date.parse(moment);
  return CALENDAR_PERIODS.map(({ around }) => elapsedPercent(around(now), now)).join(' ');
};

// At noon on that Saturday, 5.5 of the week's 7 days are over: 78.5714%.
test.each([
  // A Monday that is also the first of a year.
  ['2029-01-01T00:00:00+05:30', '0% 0.00% 0.000% 0.0000% 0.00000% 0.00000% 0.000000%'],
  // A Sunday's week began six days before.
  ['2028-12-31T23:59:59+05:30', '98% 99.97% 99.999% 99.9998% 99.99996% 99.99999% 99.999997%'],
  ['2026-05-16T12:00:00+05:30', '0% 0.00% 50.000% 78.5714% 50.00000% 50.00000% 37.123288%'],
])('at %s the calendar is over by %s', (moment, percents) =>
  expect(percentsAt(moment)).toBe(percents),
);

// An hour gives 3,600,000 / 100,000 = 36, whose logarithm of about 1.56 is rounded up to 2.
test.each([
  [-1, 0],
  [0, 0],
  [NaN, 0],
  [60_000, 0],
  [3_600_000, 2],
  [7 * DAY_MS, 4],
  [92 * DAY_MS, 5],
  [181 * DAY_MS, 6],
  [40_000 * DAY_MS, 6],
])('a second of %d ms shows with %i decimals', (span, decimals) =>
  expect(percentPrecision(span)).toBe(decimals),
);
