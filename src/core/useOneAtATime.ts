import { useRef, useState } from 'react';

/** A second tap can come before its button is drawn as disabled: it does nothing. */
export function useOneAtATime() {
  const isTaken = useRef(false);
  const [isRunning, setRunning] = useState(false);

  async function run(work: () => Promise<void>) {
    if (isTaken.current) return;
    isTaken.current = true;
    setRunning(true);
    try {
      await work();
    } finally {
      isTaken.current = false;
      setRunning(false);
    }
  }
  return { isRunning, run };
}
