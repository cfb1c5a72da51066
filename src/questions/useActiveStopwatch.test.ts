/*
 * Drives the hook with a faked clock and app state. Time adds up through all steps until the key
 * changes, so each expected value builds on the ones before.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { AppStateStatus } from 'react-native';
import { fakeAppState } from '../../jest/appState';
import { useActiveStopwatch } from './useActiveStopwatch';

let setAppState: ReturnType<typeof fakeAppState>;

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
const goTo = (state: AppStateStatus) =>
  act(() => {
    setAppState(state);
  });

beforeEach(() => {
  jest.useFakeTimers();
  setAppState = fakeAppState();
});

it('counts only while the app is in front and the question open, anew for each question', () => {
  const view = renderHook(
    ({ id, paused }: { id: string; paused?: boolean }) => useActiveStopwatch(id, { paused }),
    { initialProps: { id: 'a' } },
  );
  const elapsed = () => view.result.current.getElapsedMs();
  pass(5.4);
  expect(elapsed()).toBe(5400);
  // The shown value is from the last full second's tick; `getElapsedMs` reads the watch itself.
  expect(view.result.current.elapsedMs).toBe(5000);

  goTo('background');
  pass(120);
  goTo('active');
  pass(1);
  expect(elapsed()).toBe(6400);

  view.rerender({ id: 'a', paused: true });
  pass(10);
  // While paused, coming back to the front mustn't start the watch.
  goTo('background');
  goTo('active');
  pass(10);
  expect(elapsed()).toBe(6400);

  view.rerender({ id: 'b' });
  expect(view.result.current.elapsedMs).toBe(0);
  // Twelve minutes are 720,000 ms, cut to the default cap.
  pass(12 * 60);
  expect(elapsed()).toBe(600_000);

  // Returning to a doesn't bring back its 6400.
  view.rerender({ id: 'a', paused: true });
  pass(10);
  expect(elapsed()).toBe(0);
});
