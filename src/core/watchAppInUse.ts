import { AppState, type AppStateStatus } from 'react-native';
import { createSharedFlag } from './createSharedFlag';

const clocks = createSharedFlag();

/** Pauses all clocks while nobody works on the screen they measure. Returns the function that resumes them. */
export const pauseClocks = clocks.hold;

/**
 * Tells a clock whether it may run: the app is in front, and `pauseClocks` pauses nothing. Calls `onChange` at
 * once, at each change, and with `false` when unsubscribed.
 */
export function watchAppInUse(onChange: (isInFront: boolean) => void): () => void {
  const report = (state: AppStateStatus) => onChange(state === 'active' && !clocks.isHeld());
  const appState = AppState.addEventListener('change', report);
  const stopListening = clocks.subscribe(() => report(AppState.currentState));
  report(AppState.currentState);
  return () => {
    appState.remove();
    stopListening();
    onChange(false);
  };
}
