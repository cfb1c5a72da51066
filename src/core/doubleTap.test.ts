import { act, renderHook } from '@testing-library/react-native';
import { useJustChanged, useJustReplaced, useSingleTap } from './doubleTap';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

test('the second half of a double tap does nothing; a later tap does, and one on another row', () => {
  const tick = jest.fn();
  const { result } = renderHook(() => useSingleTap(tick, (row: string) => row));
  const tap = (row: string) => {
    result.current(row);
    return tick.mock.calls.length;
  };
  expect([tap('a'), tap('a'), tap('b')]).toEqual([1, 1, 2]);
  pass(400);
  expect(tap('b')).toBe(2);
  pass(200);
  expect(tap('b')).toBe(3);
});

test('what has just changed or opened says so until the finger rests', () => {
  const { result, rerender } = renderHook(
    ({ page }: { page: number }) => [useJustChanged(page), useJustChanged('open', null)],
    { initialProps: { page: 1 } },
  );
  expect(result.current).toEqual([false, true]);
  pass(600);
  rerender({ page: 2 });
  expect(result.current).toEqual([true, false]);
  pass(400);
  rerender({ page: 3 });
  pass(400);
  expect(result.current).toEqual([true, false]);
  pass(200);
  expect(result.current).toEqual([false, false]);
});

test('hits that come first take taps at once, those that take their place once the finger rests', () => {
  const { result, rerender } = renderHook((hits: string | null) => useJustReplaced(hits), {
    initialProps: null as string | null,
  });
  const after = (hits: string | null) => {
    rerender(hits);
    return result.current;
  };
  expect([after('po'), after('po')]).toEqual([false, false]);
  pass(400);
  expect([after('pol'), after('pol')]).toEqual([true, true]);
  pass(600);
  expect(result.current).toBe(false);
  // What was below them has moved up.
  expect(after(null)).toBe(true);
  expect(after('law')).toBe(false);
});
