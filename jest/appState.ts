import { AppState, type AppStateStatus } from 'react-native';
import { createListeners } from '../src/core/listeners';

/** Puts the app in front; call what it gives to send it to the background and back. */
export function fakeAppState() {
  const listeners = createListeners<[AppStateStatus]>();
  AppState.currentState = 'active';
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => ({
    remove: listeners.add(listener as (state: AppStateStatus) => void),
  }));
  return (state: AppStateStatus): void => {
    AppState.currentState = state;
    listeners.call(state);
  };
}
