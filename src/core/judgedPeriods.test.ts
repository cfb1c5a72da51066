import { localDateKey } from './dates';
import { canBeJudged, changeSoFar } from './judgedPeriods';

test.each([
  // now, a period, whether it is over
  ['7 in the morning: today', '2026-12-24T07:00', '2026-12-24', false],
  ['9 in the evening: today', '2026-12-24T21:00', '2026-12-24', false],
  ['after midnight: the day before', '2026-12-25T00:10', '2026-12-24', true],
  ['after midnight: the new day', '2026-12-25T00:10', '2026-12-25', false],
  ['a Sunday evening: its week', '2026-12-27T21:00', '2026-12-27', false],
  ['a Monday morning: last week', '2026-12-28T07:00', '2026-12-27', true],
  ['a Monday morning: this week', '2026-12-28T07:00', '2027-01-03', false],
  ['the first of a month: the month before', '2027-02-01T07:00', '2027-01', true],
  ['the first of a month: the new one', '2027-02-01T07:00', '2027-02', false],
  ['1 January: December', '2027-01-01T07:00', '2026-12', true],
  ['1 January: the year before', '2027-01-01T07:00', '2026', true],
  ['1 January: the new year', '2027-01-01T07:00', '2027', false],
  ['the second day of a new account: its first day', '2026-12-24T07:00', '2026-12-23', true],
])('on %s', (_, now, period, isOver) => {
  const today = localDateKey(new Date(now));
  expect(canBeJudged(period, today, false)).toBe(isOver);
  expect(canBeJudged(period, today, true)).toBe(true);
  expect(changeSoFar(-5, period, today)).toBe(isOver ? -5 : undefined);
  expect(changeSoFar(5, period, today)).toBe(5);
  expect(changeSoFar(undefined, period, today)).toBeUndefined();
});
