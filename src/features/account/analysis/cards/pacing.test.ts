/*
 * The label goes by rounded seconds, the extra minutes by raw milliseconds: 5001 ms is on pace yet
 * costs 8 minutes.
 */
import { extraMinutes, paceOf } from './pacing';

test.each([
  [5400, 'on pace', 9],
  [5000, 'on pace', null],
  [5001, 'on pace', 8],
  [5500, '+6s slower', 9],
  [6000, '+6s slower', 10],
  [-5500, 'on pace', null],
  [-5600, '-6s faster', null],
])('%d ms more than usual: %s', (deltaMs, label, minutes) => {
  expect(paceOf(deltaMs).label).toBe(label);
  expect(extraMinutes(deltaMs)).toBe(minutes);
});
