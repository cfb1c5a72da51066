import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { createListeners } from '../core/offline/listeners';
import { useActiveStopwatch } from './useActiveStopwatch';

const appStates = createListeners<[AppStateStatus]>();

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
const goTo = (state: AppStateStatus) =>
  act(() => {
    AppState.currentState = state;
    appStates.call(state);
  });

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => ({
    remove: appStates.add(listener as (state: AppStateStatus) => void),
  }));
});

it('counts only while the app is in front and the question open, anew for each question', () => {
  const view = renderHook(
    ({ id, paused }: { id: string; paused?: boolean }) => useActiveStopwatch(id, { paused }),
    { initialProps: { id: 'a' } },
  );
  const elapsed = () => view.result.current.getElapsedMs();
  pass(5.4);
  expect(elapsed()).toBe(5400);
  expect(view.result.current.elapsedMs).toBe(5000);

  goTo('background');
  pass(120);
  goTo('active');
  pass(1);
  expect(elapsed()).toBe(6400);

  view.rerender({ id: 'a', paused: true });
  pass(10);
  goTo('background');
  goTo('active');
  pass(10);
  expect(elapsed()).toBe(6400);

  view.rerender({ id: 'b' });
  expect(view.result.current.elapsedMs).toBe(0);
  pass(12 * 60);
  expect(elapsed()).toBe(600_000);

  view.rerender({ id: 'a', paused: true });
  pass(10);
  expect(elapsed()).toBe(0);
});
