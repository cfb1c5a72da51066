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

/** For what is read from the clock and shown to the second: a store to subscribe to. */
export const everySecond = (listener: () => void): (() => void) => onTick(1000, listener);

const never = () => () => {};
/** The same, for what stands still at times. */
export const everySecondWhile = (isRunning: boolean) => (isRunning ? everySecond : never);
