/*
 * Checks with fake timers how long new content ignores taps, and from which row on. A rerender
 * stands for changed content, and moving the clock shows when the half second is over. Real timers
 * come back after each test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useFirstBlockedRow, useJustChanged } from './doubleTap';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

test('content counts as just changed for half a second, and each change starts that anew', () => {
  const { result, rerender } = renderHook(
    ({ page }: { page: number }) => [useJustChanged(page), useJustChanged('open', null)],
    { initialProps: { page: 1 } },
  );
  expect(result.current).toEqual([false, true]);
  pass(600);
  rerender({ page: 2 });
  expect(result.current).toEqual([true, false]);
  // Page 2 would have settled 500 ms after its change. Page 3 arrives after 400 ms and restarts
  // the wait, so 800 ms after the first change the value still counts as new.
  pass(400);
  rerender({ page: 3 });
  pass(400);
  expect(result.current).toEqual([true, false]);
  pass(200);
  expect(result.current).toEqual([false, false]);
});

test('after search results have changed, taps count only above the first new row for half a second', () => {
  const { result, rerender } = renderHook((hits: string) => useFirstBlockedRow([...hits]), {
    initialProps: '',
  });
  const after = (hits: string, ms = 0) => {
    pass(ms);
    rerender(hits);
    return result.current;
  };
  const NONE = Infinity;
  expect([after('abc'), after('abc')]).toEqual([NONE, NONE]);
  // Time passes before the rerender: the change at index 2 is 400 ms old, then 600.
  expect([after('abd'), after('abd', 400), after('abd', 200)]).toEqual([2, 2, NONE]);
  // A longer or shorter list moves whatever is below it.
  expect([after('abde'), after('ab', 600), after('', 600), after('f', 600)]).toEqual([
    3,
    2,
    0,
    NONE,
  ]);
  // Each change blocks its own rows for its own half second.
  expect([after('gh'), after('gi', 400), after('gi', 200), after('gi', 400)]).toEqual([
    0,
    0,
    1,
    NONE,
  ]);
});
