import { AppState, type AppStateStatus } from 'react-native';
import { createHold } from './createHold';

const clocks = createHold();

/** Nobody is at work on what a screen shows: its clocks stand still until what this returns is called. */
export const holdClocks = clocks.hold;

/**
 * For a clock: says whether the app is in front and somebody at work there. Now, at each change, and once
 * more, as if they left, when this ends.
 */
export function followApp(follow: (isInFront: boolean) => void): () => void {
  const tell = (state: AppStateStatus) => follow(state === 'active' && !clocks.isHeld());
  const appState = AppState.addEventListener('change', tell);
  const stopWaiting = clocks.subscribe(() => tell(AppState.currentState));
  tell(AppState.currentState);
  return () => {
    appState.remove();
    stopWaiting();
    follow(false);
  };
}
