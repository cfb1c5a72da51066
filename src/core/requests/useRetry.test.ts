/*
 * Runs the hook through two failures in a row on fake timers.
 */
import { renderHook } from '@testing-library/react-native';
import { useRetry } from './useRetry';

test('a try that fails at once is followed by another', () => {
  jest.useFakeTimers();
  const refetch = jest.fn();
  const failed = (startedTimeStamp: number) => ({ isError: true, startedTimeStamp, refetch });
  const { rerender } = renderHook(useRetry, { initialProps: failed(1) });
  jest.advanceTimersByTime(30_000);
  expect(refetch).toHaveBeenCalledTimes(1);
  // Only the start time differs here, so it alone makes the effect set a second timer.
  rerender(failed(2));
  jest.advanceTimersByTime(30_000);
  expect(refetch).toHaveBeenCalledTimes(2);
});
