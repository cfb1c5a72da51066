import { useState } from 'react';
import { afterFrame } from './afterFrame';
import { useSingleTap } from './doubleTap';

/**
 * Draws a tick at once, and calls `toggle` only after that: the long list that follows from it would else
 * hold the tick up.
 */
export function useInstantTick(isOn: boolean, toggle: () => void) {
  /** What it was; as soon as that has changed, the state itself is shown. */
  const [flippedFrom, setFlippedFrom] = useState<boolean | null>(null);
  const press = useSingleTap(() => {
    setFlippedFrom(isOn);
    afterFrame(() => {
      toggle();
      setFlippedFrom(null);
    });
  });
  return { isShownOn: flippedFrom === isOn ? !isOn : isOn, press };
}
