/*
 * Takes one mounted `useSecond` through leaving and returning, first of the app and then of its
 * screen, and counts the calls in the second after each step. The steps build on one another, so
 * their order matters.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../../jest/appState';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { navigationRef } from '../../core/navigation/navigationRef';
import { useSecond } from './useSecond';

test('a clock stands still while the app is away, and while another screen lies over its own', () => {
  const app = openStore({});
  const screen = inScreen(app);
  jest.useFakeTimers();
  const turn = fakeAppState();
  const onSecond = jest.fn();
  // Made once, outside the hook's callback: a new object at each render would start the second
  // again.
  const state = {};
  renderHook(() => useSecond(state, onSecond), screen);
  // Counts the calls of one second alone, as earlier ones are cleared first.
  const passed = () => {
    onSecond.mockClear();
    act(() => jest.advanceTimersByTime(1000));
    return onSecond.mock.calls.length;
  };
  expect(passed()).toBe(1);

  const seen: number[] = [];
  for (const step of [
    () => turn('background'),
    () => turn('active'),
    screen.leave,
    () => navigationRef.goBack(),
  ]) {
    act(step);
    seen.push(passed());
  }
  // Each return sets a new timer for a full second, hence one call after 'active' and one after
  // `goBack`.
  expect(seen).toEqual([0, 1, 0, 1]);
  jest.useRealTimers();
});
