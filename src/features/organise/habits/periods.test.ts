/*
 * Checks the rules in `PERIODS` where periods have awkward edges: weeks across a month's or a
 * year's end, a leap day, a move of more than twelve months. A case goes to the start of the
 * period, moves from there, and has the distance measured back.
 */
import { daysOfPeriod, distanceText, monthsOfYear, PERIODS, type PeriodKind } from './periods';

test.each<[PeriodKind, string, number, string, string]>([
  // A Sunday belongs to the week that began six days before.
  ['week', '2024-03-10', 0, 'March 4 – 10, 2024', 'This week'],
  ['week', '2024-03-11', -2, 'Feb 26 – Mar 3, 2024', '2 week(s) ago'],
  ['week', '2025-01-01', 0, 'Dec 30, 2024 – Jan 5, 2025', 'This week'],
  ['month', '2024-03-31', -1, 'February 2024', '1 month(s) ago'],
  ['month', '2024-05-20', -14, 'March 2023', '14 month(s) ago'],
  ['month', '2024-11-30', 2, 'January 2025', 'in 2 month(s)'],
  ['year', '2024-02-29', -1, '2023', '1 year(s) ago'],
])('the %s of %s, moved by %d, is "%s": "%s"', (kind, today, count, label, distance) => {
  const period = PERIODS[kind];
  const current = period.startOf(today);
  const start = period.after(current, count);
  expect(period.label(start)).toBe(label);
  expect(distanceText(kind, period.between(current, start))).toBe(distance);
});

// The week runs on into March and keeps its seven days, while the month has no days of its
// neighbours, though it is put together from weeks.
test.each([
  ['week', '2024-02-26', 7, '2024-03-03'],
  ['month', '2024-02-01', 29, '2024-02-29'],
] as const)('the %s from %s on has %d days up to %s', (kind, start, count, last) => {
  const days = daysOfPeriod(kind, start);
  expect([days[0], days.length, days.at(-1)]).toEqual([start, count, last]);
});

test('a year has its twelve months', () => {
  const months = monthsOfYear('2024-01-01');
  expect([months.length, months[1], months.at(-1)]).toEqual([12, '2024-02-01', '2024-12-01']);
});
