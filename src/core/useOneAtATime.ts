import { useRef, useState } from 'react';
import { useWaiting } from './useWaiting';

/** `run` does nothing while earlier work runs: a second tap may come before the button is drawn as disabled. */
export function useOneAtATime() {
  const isBusy = useRef(false);
  const [isRunning, setRunning] = useState(false);
  useWaiting(isRunning);

  async function run<T>(work: () => Promise<T>): Promise<T | undefined> {
    if (isBusy.current) return;
    isBusy.current = true;
    setRunning(true);
    try {
      return await work();
    } finally {
      isBusy.current = false;
      setRunning(false);
    }
  }
  return { isRunning, run };
}
