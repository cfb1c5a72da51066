import { useState } from 'react';
import { afterFrame } from './afterFrame';

/** Paints a tick before it calls `toggle`, which redraws a long list and would delay the tick. */
export function useInstantTick(isOn: boolean, toggle: () => void) {
  /** The state before the tap. Once `isOn` differs from it, `isOn` itself is shown. */
  const [flippedFrom, setFlippedFrom] = useState<boolean | null>(null);
  function press() {
    setFlippedFrom(isOn);
    afterFrame(() => {
      toggle();
      setFlippedFrom(null);
    });
  }
  return { isShownOn: flippedFrom === isOn ? !isOn : isOn, press };
}
