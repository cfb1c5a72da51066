/*
 * Pins the rounding of `toDecimals`: negative halves, halves inexact in binary, and no "-0.0".
 */
import { toDecimals } from './TestHistoryCard';

test.each([
  [52.25, 1, '52.3'],
  [-52.25, 1, '-52.3'],
  [1.45, 1, '1.5'],
  [1.005, 2, '1.01'],
  [-0.04, 1, '0.0'],
])('%d with %i decimals is %s', (value, digits, text) => {
  expect(toDecimals(value, digits)).toBe(text);
});
