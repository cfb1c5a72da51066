/*
 * Checks percentDone's rounding: 1995 of 2000 is 99.75%, yet gives 99.
 */
import { percentDone } from './percent';

test.each([
  [0, 0, 0],
  [1, 3, 33],
  [1995, 2000, 99],
  [2000, 2000, 100],
])('%d of %d done is %d%', (done, total, percent) => {
  expect(percentDone(done, total)).toBe(percent);
});
