/*
 * Checks how windows of days are worded and which stored texts are refused.
 */
import { storedWindow, windowLabel } from './reviewWindows';

test('windows by their names', () => {
  expect([0, '0', '7', 45, 365].map(windowLabel)).toEqual([
    'any time',
    'any time',
    '1 week',
    '45 days',
    '1 year',
  ]);
});

// '45' is a number but no choice, so it gives 90.
test('nothing stored is not a stored 0', () => {
  const stored = [null, '', ' ', 'abc', '45', '0', '180'];
  expect(stored.map((text) => storedWindow(text, 90))).toEqual([90, 90, 90, 90, 90, 0, 180]);
});
