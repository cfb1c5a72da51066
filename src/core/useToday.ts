import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { localDateKey } from './dates';

/** Timers stand still while the phone sleeps, so the day is also read on return to the foreground. */
const CHECK_MS = 30_000;

function subscribe(onChange: () => void): () => void {
  const timer = setInterval(onChange, CHECK_MS);
  const appState = AppState.addEventListener('change', onChange);
  return () => {
    clearInterval(timer);
    appState.remove();
  };
}

/** Today's day key. Screens in tabs live for days: what shows "today" reads it here. */
export function useToday(): string {
  return useSyncExternalStore(subscribe, localDateKey, localDateKey);
}
