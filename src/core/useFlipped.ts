import { useState } from 'react';
import { afterFrame } from './afterFrame';

/**
 * Draws a tick first, and only then does what follows from it: with long lists, that takes longer than a
 * tap may.
 */
export function useFlipped(isOn: boolean, flip: () => void) {
  /** What it was; as soon as that has changed, the state itself is shown. */
  const [flippedFrom, setFlippedFrom] = useState<boolean | null>(null);
  return {
    isShownOn: flippedFrom === isOn ? !isOn : isOn,
    flip() {
      setFlippedFrom(isOn);
      afterFrame(() => {
        flip();
        setFlippedFrom(null);
      });
    },
  };
}
