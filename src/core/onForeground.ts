import { AppState } from 'react-native';

/** Calls `listener` at every return to the app. Returns the function that unsubscribes. */
export function onForeground(listener: () => void): () => void {
  const appState = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener();
  });
  return () => appState.remove();
}
