import { act, renderHook } from '@testing-library/react-native';
import { useIncrementalRows } from './useIncrementalRows';

const rowsOf = (length: number) => Array.from({ length }, (_, index) => index);

test('hundreds of rows are never drawn at once, and no more than a page unasked', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(
    ({ listKey, length }: { listKey: string; length: number }) =>
      useIncrementalRows(listKey, rowsOf(length)),
    { initialProps: { listKey: 'a', length: 450 } },
  );
  const drawn = () => result.current.drawn.length;
  const wait = () => {
    for (let step = 0; step < 40; step++) act(() => jest.advanceTimersByTime(500));
  };

  expect(drawn()).toBeLessThan(50);
  wait();
  expect(drawn() + result.current.leftOut).toBe(450);
  const page = drawn();
  act(() => result.current.drawMore());
  wait();
  expect(drawn()).toBe(2 * page);

  rerender({ listKey: 'a', length: 10 });
  wait();
  rerender({ listKey: 'a', length: 150 });
  expect(drawn()).toBeLessThan(50);
  wait();
  expect(drawn()).toBe(150);
  expect(result.current.leftOut).toBe(0);

  rerender({ listKey: 'b', length: 150 });
  expect(drawn()).toBeLessThan(50);
});
