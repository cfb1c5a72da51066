import { AppState } from 'react-native';

/** Calls `listener` at an interval, and on return to the app: timers stand still while the phone sleeps. */
export function repeatEvery(everyMs: number, listener: () => void): () => void {
  const timer = setInterval(listener, everyMs);
  const appState = AppState.addEventListener('change', listener);
  return () => {
    clearInterval(timer);
    appState.remove();
  };
}

/** A `subscribe` for `useSyncExternalStore`, for values that change by the second. */
export const everySecond = (listener: () => void): (() => void) => repeatEvery(1000, listener);

const never = () => () => {};
/** Like `everySecond`, but never calls while `isRunning` is false. */
export const everySecondWhile = (isRunning: boolean) => (isRunning ? everySecond : never);
