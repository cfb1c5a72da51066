import { AppState, type AppStateStatus } from 'react-native';
import { isTouchAwaited, onFirstTouch } from './firstTouch';

/**
 * Says whether the app is in front: now, at each change, and once more, as if it left, when this ends.
 * What a start has brought back by itself waits for somebody to touch it.
 */
export function followApp(follow: (isInFront: boolean) => void): () => void {
  const tell = (state: AppStateStatus) => follow(state === 'active' && !isTouchAwaited());
  const appState = AppState.addEventListener('change', tell);
  const stopWaiting = onFirstTouch(() => tell(AppState.currentState));
  tell(AppState.currentState);
  return () => {
    appState.remove();
    stopWaiting();
    follow(false);
  };
}
