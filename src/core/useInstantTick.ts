import { useState } from 'react';
import { afterFrame } from './afterFrame';
import { useSingleTap } from './doubleTap';

/** Paints a tick before it calls `toggle`, which redraws a long list and would delay the tick. */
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
