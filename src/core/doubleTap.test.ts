import { act, renderHook } from '@testing-library/react-native';
import { useRested, useSettled, useSingleTap } from './doubleTap';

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

test('rows that a tap moves keep their places until the finger rests; other changes show at once', () => {
  const { result, rerender } = renderHook(({ list }: { list: string }) => useSettled(list), {
    initialProps: { list: 'ab' },
  });
  rerender({ list: 'abc' });
  expect(result.current.settled).toBe('abc');
  act(() => result.current.hold());
  rerender({ list: 'bca' });
  pass(400);
  act(() => result.current.hold());
  pass(400);
  expect(result.current.settled).toBe('abc');
  pass(200);
  expect(result.current.settled).toBe('bca');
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
