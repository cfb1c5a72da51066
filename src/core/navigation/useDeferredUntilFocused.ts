import { useDeferredValue, useState } from 'react';
import { useScreenFocused } from './useScreenFocused';

/**
 * Defers a part that takes long to draw: true one frame after `isDue`, once the screen is focused. Drawing the part
 * in a screen that was left would delay the next screen. With `isAtOnce`, a part that is due at mount is in the
 * first frame.
 */
export function useDeferredUntilFocused(isDue = true, isAtOnce = false): boolean {
  const [wasDrawn, setWasDrawn] = useState(false);
  const isInSight = useScreenFocused(!wasDrawn);
  const canBeDrawn = isDue && (wasDrawn || isInSight);
  const isDrawn = useDeferredValue(canBeDrawn, isAtOnce && canBeDrawn);
  if (isDrawn && !wasDrawn) setWasDrawn(true);
  return isDrawn;
}
