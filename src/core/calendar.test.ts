import { monthAway, weeksOfMonth } from './calendar';

test.each([
  // day, blanks before the 1st, days, blanks after them
  ['2026-08-15', 5, 31, 6],
  ['2026-02-01', 6, 28, 1],
  ['2027-02-10', 0, 28, 0],
  ['2028-02-29', 1, 29, 5],
])('the month of %s begins after %d blanks, has %d days and then %d blanks', (day, ...counts) => {
  const [before, days, after] = counts;
  const weeks = weeksOfMonth(day);
  expect(weeks.every((week) => week.length === 7)).toBe(true);
  const cells = weeks.flat();
  expect(cells).toHaveLength(before + days + after);
  expect(cells.filter((cell) => cell !== null)).toHaveLength(days);
  expect(cells[before]).toBe(`${day.slice(0, 7)}-01`);
  expect(cells[before + days - 1]).toBe(`${day.slice(0, 7)}-${days}`);
});

test('the months go on over the end of a year and past a shorter month', () => {
  expect(monthAway('2026-12-31', 1)).toBe('2027-01-01');
  expect(monthAway('2027-01-31', 1)).toBe('2027-02-01');
  expect(monthAway('2027-01-01', -1)).toBe('2026-12-01');
});
