import { useState } from 'react';
import { afterFrame } from './afterFrame';
import { useSingleTap } from './doubleTap';

/**
 * Paints a tick at once and calls `toggle` only after that: `toggle` redraws a long list, which would delay
 * the tick.
 */
export function useInstantTick(isOn: boolean, toggle: () => void) {
  /** The state before the tap. Once `isOn` differs from it, `isOn` itself is shown. */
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
