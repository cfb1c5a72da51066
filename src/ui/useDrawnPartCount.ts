import { useEffect, useState } from 'react';
import { heightOf } from '../core/partHeights';

/** How long later parts wait at most for a part of unknown height. */
const PATIENCE_MS = 2_000;

interface Part {
  name: string;
  isKnown: boolean;
}

/**
 * How many of a page's parts, given from top to bottom, to draw. On the very first opening, no height is known yet: the
 * parts below one that is still loading wait for a moment, or it would push them down. Use this only for parts that are
 * often empty; others reserve their height by the `firstHeight` of `LatePart`.
 */
export function useDrawnPartCount(parts: readonly Part[]): number {
  const [isOver, setOver] = useState(false);
  const missing = parts.findIndex(({ name, isKnown }) => !isKnown && heightOf(name) === undefined);
  const isWaiting = missing >= 0 && !isOver;
  // Parts that were drawn once stay, also while a failed one is fetched again.
  if (!isWaiting && !isOver) setOver(true);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setOver(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isWaiting ? missing : parts.length;
}
