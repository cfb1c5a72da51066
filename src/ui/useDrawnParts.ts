import { useEffect, useState } from 'react';
import { heightOf } from '../core/partHeights';

/** For so long, the parts below wait for one of which nobody knows how high it will be. */
const PATIENCE_MS = 2_000;

interface Part {
  name: string;
  isKnown: boolean;
}

/**
 * For a page's parts in their order: how many of them are drawn. On the first opening, when no place is
 * known, those below one that is still to come wait, or it would push them down. Only for parts that may
 * well be missing: others have a place from the start, by the `firstHeight` of `LatePart`.
 */
export function useDrawnParts(parts: readonly Part[]): number {
  const [isOver, setOver] = useState(false);
  const held = parts.findIndex(({ name, isKnown }) => !isKnown && heightOf(name) === undefined);
  const isHeld = held >= 0 && !isOver;
  // What is there stays, also while something that has failed is asked for again.
  if (!isHeld && !isOver) setOver(true);
  useEffect(() => {
    if (!isHeld) return;
    const timer = setTimeout(() => setOver(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isHeld]);
  return isHeld ? held : parts.length;
}
