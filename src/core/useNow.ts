import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

const MINUTE = 60_000;

/** The time, good to a minute, for ages that must not stand still while a screen is open. */
export function useNow(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const update = () => setNow(Date.now());
    const timer = setInterval(update, MINUTE);
    // Timers stand still while the phone sleeps.
    const appState = AppState.addEventListener('change', update);
    return () => {
      clearInterval(timer);
      appState.remove();
    };
  }, []);
  return now;
}
