import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../jest/appState';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { openLayer } from './navigation/openLayers';
import { navigationRef } from './navigation/navigationRef';
import { useTimeoutInFront } from './useTimeoutInFront';

test('a clock stands still while the app is away, and while anything lies over its screen', () => {
  const app = openStore({});
  const screen = inScreen(app);
  jest.useFakeTimers();
  const turn = fakeAppState();
  const onSecond = jest.fn();
  const state = {};
  renderHook(() => useTimeoutInFront(state, 1000, onSecond), screen);
  const passed = () => {
    onSecond.mockClear();
    act(() => jest.advanceTimersByTime(1000));
    return onSecond.mock.calls.length;
  };
  expect(passed()).toBe(1);

  let closeSheet = () => {};
  const seen: number[] = [];
  for (const step of [
    () => turn('background'),
    () => turn('active'),
    screen.leave,
    () => navigationRef.goBack(),
    () => (closeSheet = openLayer()),
    () => closeSheet(),
  ]) {
    act(step);
    seen.push(passed());
  }
  expect(seen).toEqual([0, 1, 0, 1, 0, 1]);
  jest.useRealTimers();
});
