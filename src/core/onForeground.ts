import { AppState } from 'react-native';

function onAppState(isInFront: boolean, listener: () => void): () => void {
  const appState = AppState.addEventListener('change', (state) => {
    if ((state === 'active') === isInFront) listener();
  });
  return () => appState.remove();
}

/** Calls `listener` at every return to the app. Returns the function that unsubscribes. */
export const onForeground = (listener: () => void) => onAppState(true, listener);
/** Calls `listener` whenever the app leaves the front: from then on, the phone may end it at any time. */
export const onBackground = (listener: () => void) => onAppState(false, listener);
