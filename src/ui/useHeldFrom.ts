import { useEffect, useState } from 'react';
import { heightOf } from '../core/partHeights';

/** For so long, the parts below wait for one of which nobody knows how high it will be. */
const PATIENCE_MS = 2_500;

/**
 * For a page's parts in their order: the first that isn't drawn yet, because it or one above it would
 * push the rest down; how many there are when none has to wait.
 */
export function useHeldFrom(parts: readonly { name: string; isKnown: boolean }[]): number {
  const [isOverdue, setOverdue] = useState(false);
  const held = parts.findIndex(({ name, isKnown }) => !isKnown && heightOf(name) === undefined);
  const isHeld = held >= 0 && !isOverdue;
  useEffect(() => {
    if (!isHeld) return;
    const timer = setTimeout(() => setOverdue(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isHeld]);
  return isHeld ? held : parts.length;
}
