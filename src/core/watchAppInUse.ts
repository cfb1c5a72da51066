import { AppState, type AppStateStatus } from 'react-native';
import { createSharedFlag } from './createSharedFlag';

const clocks = createSharedFlag();

/** Pauses all clocks, for instance while the tour covers the screen. Returns the function that resumes them. */
export const pauseClocks = clocks.hold;

/**
 * Tells a clock whether it may run: only while the app is in front and `pauseClocks` isn't in effect. Calls
 * `onChange` at once, at each change, and with `false` when unsubscribed.
 */
export function watchAppInUse(onChange: (canRun: boolean) => void): () => void {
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
