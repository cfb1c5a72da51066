import { useLayoutEffect } from 'react';
import { startWaiting } from './acceptPress';

/** While `isWaiting`, an answer is awaited. Once it is drawn, `acceptPress` ignores an impatient second tap. */
export function useWaiting(isWaiting = true): void {
  useLayoutEffect(() => (isWaiting ? startWaiting() : undefined), [isWaiting]);
}
