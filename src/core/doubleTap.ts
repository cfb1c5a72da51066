import { useEffect, useState } from 'react';
import { useDebouncedValue } from './useDebouncedValue';

/** New content ignores taps for so long: they may be meant for what was there before. */
export const SETTLING_MS = 500;

/**
 * True for half a second after `shown` has changed by itself, or late: a tap may still be meant for what was there
 * before. A part that has just been mounted passes `null` as `before`.
 */
export function useJustChanged(shown: unknown, before = shown): boolean {
  return useDebouncedValue(shown, SETTLING_MS, before) !== shown;
}

/**
 * Gives the index from which rows must ignore taps. For half a second after search results have changed, a tap may
 * be aimed at what was there before. The first rows of an empty list take taps at once.
 */
export function useFirstBlockedRow(rows: readonly string[]): number {
  const [shown, setShown] = useState(rows);
  const [changes, setChanges] = useState<readonly { from: number }[]>([]);
  const firstNew = rows.findIndex((row, at) => row !== shown[at]);
  if (firstNew >= 0 || rows.length < shown.length) {
    setShown(rows);
    if (shown.length) setChanges([...changes, { from: firstNew < 0 ? rows.length : firstNew }]);
  }

  const newest = changes.at(-1);
  useEffect(() => {
    if (!newest) return;
    // Not cleared by the next change: each change blocks its own rows for its own half second.
    setTimeout(() => setChanges((now) => now.filter((one) => one !== newest)), SETTLING_MS);
  }, [newest]);
  return Math.min(...changes.map(({ from }) => from));
}
