import { AppState } from 'react-native';

/** Calls at every return to the app, until the function that it gives is called. */
export function onForeground(listener: () => void): () => void {
  const appState = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener();
  });
  return () => appState.remove();
}
