/*
 * Tests which days timelineWindow shows and how many it hides on each side, for each way of
 * choosing the anchor.
 */
import { addDays } from '../../../core/dates';
import { DAYS_STEP, INITIAL_COUNTS, timelineWindow } from './timelineWindow';

const TODAY = '2026-12-24';
/** Days before and after today, in the order of the timeline. */
const daysAt = (...offsets: number[]) =>
  offsets.map((offset) => ({ date: addDays(TODAY, offset), isToday: offset === 0 }));
const from = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => first + index);

// In the first case today is at index 20 of 60: 20 - 3 hides 17 before, and the window ends at 27,
// which hides 33 after. In the third no day is left to come, so the anchor is the length, 8, and
// the last three days show.
test.each([
  ['today', daysAt(...from(-20, 60)), INITIAL_COUNTS, [-3, 6], 17, 33],
  ['the next day to come', daysAt(-5, -4, -3, -2, 2, 3), INITIAL_COUNTS, [-4, 3], 1, 0],
  ['the end of a plan that is over', daysAt(...from(-9, 8)), INITIAL_COUNTS, [-4, -2], 5, 0],
  [
    'today, with more of both sides',
    daysAt(...from(-40, 80)),
    { past: 3 + DAYS_STEP, future: 7 + DAYS_STEP },
    [-33, 36],
    7,
    3,
  ],
])('the window opens around %s', (_, days, counts, [first, last], hiddenBefore, hiddenAfter) => {
  const window = timelineWindow(days, TODAY, counts);
  expect(window).toMatchObject({ hiddenBefore, hiddenAfter });
  expect(window.shown[0]?.date).toBe(addDays(TODAY, first!));
  expect(window.shown.at(-1)?.date).toBe(addDays(TODAY, last!));
});
