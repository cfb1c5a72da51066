import { useDeferredValue, useState } from 'react';
import { useScreenFocused } from './useScreenFocused';

/**
 * For what takes long to draw: true right after the next frame, once it is due. What hasn't been drawn
 * when its screen is left waits until that is back, or it would hold up the screen shown instead.
 * `isAtOnce`: what is due from the start is in the first frame.
 */
export function useDrawnInSight(isDue = true, isAtOnce = false): boolean {
  const [wasDrawn, setWasDrawn] = useState(false);
  const isInSight = useScreenFocused(!wasDrawn);
  const canBeDrawn = isDue && (wasDrawn || isInSight);
  const isDrawn = useDeferredValue(canBeDrawn, isAtOnce && canBeDrawn);
  if (isDrawn && !wasDrawn) setWasDrawn(true);
  return isDrawn;
}
