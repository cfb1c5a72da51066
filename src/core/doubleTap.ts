import { useEffect, useRef, useState } from 'react';
import { tapTime } from '../platform/tapTime';
import { useDebouncedValue } from './useDebouncedValue';

/** Two taps within this time are one double tap. */
export const DOUBLE_TAP_MS = 500;

/**
 * Ignores the second half of a double tap: it would undo the first, which a slow phone hasn't even drawn yet.
 * `targetOf` distinguishes rows that share one function.
 */
export function useSingleTap<Given extends unknown[]>(
  act: (...given: Given) => void,
  targetOf: (...given: Given) => unknown = () => null,
): (...given: Given) => void {
  const last = useRef({ target: undefined as unknown, at: 0 });
  return (...given) => {
    const [target, at] = [targetOf(...given), tapTime()];
    if (last.current.target === target && at - last.current.at < DOUBLE_TAP_MS) return;
    last.current = { target, at };
    act(...given);
  };
}

/**
 * True for half a second after `shown` has changed: new content must ignore taps for that long, or the second half
 * of a double tap would hit it. A part that a tap has just mounted passes `null` as `before`.
 */
export function useJustChanged(shown: unknown, before = shown): boolean {
  return useDebouncedValue(shown, DOUBLE_TAP_MS, before) !== shown;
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
    setTimeout(() => setChanges((now) => now.filter((one) => one !== newest)), DOUBLE_TAP_MS);
  }, [newest]);
  return Math.min(...changes.map(({ from }) => from));
}
