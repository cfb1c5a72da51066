import { AppState } from 'react-native';

/** Calls again and again; also on return to the foreground, as timers stand still while the phone sleeps. */
export function onTick(everyMs: number, listener: () => void): () => void {
  const timer = setInterval(listener, everyMs);
  const appState = AppState.addEventListener('change', listener);
  return () => {
    clearInterval(timer);
    appState.remove();
  };
}
