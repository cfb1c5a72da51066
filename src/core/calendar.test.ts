import { monthAway, monthCells } from './calendar';

test.each([
  // day, blanks before the 1st, days
  ['2026-08-15', 6, 31],
  ['2026-02-01', 0, 28],
  ['2028-02-29', 2, 29],
])('the month of %s begins after %d blanks and has %d days', (day, blanks, days) => {
  const cells = monthCells(day);
  expect(cells.filter((cell) => cell === null)).toHaveLength(blanks);
  expect(cells).toHaveLength(blanks + days);
  expect(cells[blanks]).toBe(`${day.slice(0, 7)}-01`);
  expect(cells).toContain(day);
});

test('the months go on over the end of a year and past a shorter month', () => {
  expect(monthAway('2026-12-31', 1)).toBe('2027-01-01');
  expect(monthAway('2027-01-31', 1)).toBe('2027-02-01');
  expect(monthAway('2027-01-01', -1)).toBe('2026-12-01');
});
