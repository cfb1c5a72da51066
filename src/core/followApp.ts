import { AppState } from 'react-native';

/** Says whether the app is in front: now, at each change, and once more, as if it left, when this ends. */
export function followApp(follow: (isInFront: boolean) => void): () => void {
  const appState = AppState.addEventListener('change', (state) => follow(state === 'active'));
  follow(AppState.currentState === 'active');
  return () => {
    appState.remove();
    follow(false);
  };
}
