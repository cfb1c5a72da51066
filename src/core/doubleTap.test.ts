import { act, renderHook } from '@testing-library/react-native';
import { useRested, useSingleTap } from './doubleTap';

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

test('what a tap moves stays in its place until the finger rests', () => {
  const { result, rerender } = renderHook(
    ({ list, taps }: { list: string; taps: number }) => useRested(list, taps),
    { initialProps: { list: 'both', taps: 0 } },
  );
  rerender({ list: 'one', taps: 1 });
  pass(400);
  rerender({ list: 'one', taps: 2 });
  pass(400);
  expect(result.current).toBe('both');
  pass(200);
  expect(result.current).toBe('one');
});
