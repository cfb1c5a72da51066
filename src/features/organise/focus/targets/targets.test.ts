/*
 * Checks a four-day target's state, percentage and remaining time at moments around its start and
 * end, then an unreadable end and the order of a list. Each call is given its moment as a number,
 * so no clock has to be faked.
 */
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { inOrder, percentPassed, statusOf, timeLeft } from './targets';

const start = '2026-03-01T00:00:00.000Z';
const end = '2026-03-05T00:00:00.000Z';

// The third moment is half a second past 3.5 of 4 days, just over 87.5%, which rounds to 88.
it.each([
  ['2026-02-27T23:59:58.000Z', 'pending', 0, 1, '00:00:02'],
  [start, 'active', 0, 4, '00:00:00'],
  ['2026-03-04T12:00:00.500Z', 'active', 88, 0, '11:59:59'],
  [end, 'done', 100, 0, '00:00:00'],
])('at %s a target is %s', (moment, status, percent, days, rest) => {
  const now = Date.parse(moment);
  expect(statusOf({ start, end }, now)).toBe(status);
  expect(percentPassed({ start, end }, now)).toBe(percent);
  expect(timeLeft({ start, end }, now)).toEqual({ days, rest });
});

it('a target with an invalid end counts as over', () => {
  expect(statusOf({ start, end: 'soon' }, Date.parse(start))).toBe('done');
});

it('targets that are over come last, and the earliest end first', () => {
  // A date without a time is read as midnight UTC, so at noon on the 2nd the ends on the 1st and
  // 2nd have passed.
  const targets = [4, 1, 3, 2].map((day): FocusCountdown => ({
    _id: String(day),
    label: '',
    start,
    end: `2026-03-0${day}`,
  }));
  const order = inOrder(targets, Date.parse('2026-03-02T12:00Z')).map(({ _id }) => _id);
  expect(order).toEqual(['3', '4', '1', '2']);
});
