import { useDeferredValue, useState } from 'react';
import { useScreenFocused } from './useScreenFocused';

/**
 * For what takes long to draw: true right after the next frame, once it is due. What hasn't been drawn
 * when its screen is left waits until that is back, or it would hold up the screen shown instead.
 */
export function useDrawnInSight(isDue = true): boolean {
  const [wasDrawn, setWasDrawn] = useState(false);
  const isInSight = useScreenFocused(!wasDrawn);
  const isDrawn = useDeferredValue(isDue && (wasDrawn || isInSight), false);
  if (isDrawn && !wasDrawn) setWasDrawn(true);
  return isDrawn;
}
