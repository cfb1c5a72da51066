/*
 * Runs the hook on a clock that ticks each second under fake timers, and collects the ids it
 * reports. Counted from the first render, target 'a' ends at 5 s and its edited version at 8 s.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { useClock, useRunningClock } from '../../../../core/useClock';
import { useEndedTargets } from './useEndedTargets';

afterEach(() => jest.useRealTimers());

test('a target that ends while the list is shown is reported once, and again after its end was changed', () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 10) });
  const endingIn = (_id: string, seconds: number): FocusCountdown => ({
    _id,
    label: '',
    start: new Date(0).toISOString(),
    end: new Date(Date.now() + seconds * 1000).toISOString(),
  });
  const told: string[] = [];
  // Over before the first render, so its id must not turn up in a result, though it stays in the
  // list throughout.
  const over = endingIn('over', -1);
  const { rerender } = renderHook(
    (targets: FocusCountdown[]) => {
      const clock = useClock();
      useRunningClock(clock, true, 1000);
      useEndedTargets(targets, clock, ({ _id }) => told.push(_id));
    },
    { initialProps: [over, endingIn('a', 5)] },
  );
  // Returns only what this step reported, because `splice(0)` empties `told` as it reads it.
  const show = (targets: FocusCountdown[], seconds: number) => {
    act(() => jest.advanceTimersByTime(seconds * 1000));
    // The list renders again when a target ends, and when a toast disappears.
    rerender(targets);
    rerender([...targets]);
    return told.splice(0);
  };
  // No time has passed since the first render, so this copy has the same end as the initial 'a'
  // and counts as the same target.
  const first = endingIn('a', 5);
  expect(show([over, first], 4)).toEqual([]);
  expect(show([over, first], 1)).toEqual(['a']);
  // Made at 5 s, so it ends at 8 s. The new end makes a new key, and 'a' can be reported a second
  // time.
  const moved = endingIn('a', 3);
  expect(show([over, moved], 1)).toEqual([]);
  expect(show([over, moved], 2)).toEqual(['a']);
});
