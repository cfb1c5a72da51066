import { AppState, type AppStateStatus } from 'react-native';
import { createHold } from './createHold';

const clocks = createHold();

/** Pauses all clocks while nobody works on the screen they measure. Returns the function that resumes them. */
export const holdClocks = clocks.hold;

/**
 * Tells a clock whether it may run: the app is in front, and `holdClocks` pauses nothing. Calls `onChange` at
 * once, at each change, and with `false` when unsubscribed.
 */
export function followApp(onChange: (isInFront: boolean) => void): () => void {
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
