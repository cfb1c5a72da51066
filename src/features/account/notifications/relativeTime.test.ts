import { relativeTime } from './relativeTime';

const SECOND = 1_000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const now = Date.parse('2025-03-15T10:00:00Z');

test.each([
  // The service's clock may run ahead of the phone's.
  [-5 * MINUTE, 'Just now'],
  [MINUTE - 1, 'Just now'],
  [MINUTE, '1m ago'],
  [HOUR - 1, '59m ago'],
  [HOUR, '1h ago'],
  [DAY - 1, '23h ago'],
  [DAY, '1d ago'],
  [6 * DAY, '6d ago'],
  [8 * DAY, '3/7/2025'],
])('%d ms ago reads %s', (age, text) => {
  expect(relativeTime(new Date(now - age).toISOString(), now)).toBe(text);
});

test('a date that cannot be read shows nothing', () => {
  expect(relativeTime('soon', now)).toBe('');
});
