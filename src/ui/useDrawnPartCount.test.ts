/*
 * Checks how many parts `useDrawnPartCount` lets a page draw while some are still loading. Fake
 * timers stand in for the hook's wait, and heights are noted by part name, as the hook looks them
 * up.
 */
import { act, renderHook } from '@testing-library/react-native';
import { forgetHeights, noteHeight } from '../core/partHeights';
import { useDrawnPartCount } from './useDrawnPartCount';

// Has to come before a hook is rendered, or its timeout would run on the real clock.
beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  // Heights are kept outside the hook, so one noted here would let a later test's part of the same
  // name skip its wait.
  forgetHeights();
  jest.useRealTimers();
});

/** Which of a page's three parts are known. */
const open = (...known: boolean[]) =>
  renderHook(
    (all: boolean[]) =>
      useDrawnPartCount(all.map((isKnown, index) => ({ name: `part ${index}`, isKnown }))),
    { initialProps: known },
  );

test('parts are drawn from top to bottom, and stay', () => {
  const { result, rerender } = open(true, false, true);
  expect(result.current).toBe(1);
  rerender([true, true, false]);
  expect(result.current).toBe(2);
  rerender([true, true, true]);
  expect(result.current).toBe(3);
  // The first part had failed, and is fetched again.
  rerender([false, true, true]);
  // Once nothing was missing, the hook stopped waiting for good, so a part that becomes unknown
  // again hides none.
  expect(result.current).toBe(3);
});

test('no part waits for one whose height is known, nor for longer than two seconds', () => {
  noteHeight('part 0', 300);
  expect(open(false, true, true).result.current).toBe(3);
  // The height of part 0 is still noted, so part 1 is the first to wait for, and only the one
  // above it is drawn.
  const { result } = open(false, false, true);
  expect(result.current).toBe(1);
  act(() => jest.advanceTimersByTime(2_000));
  expect(result.current).toBe(3);
});
