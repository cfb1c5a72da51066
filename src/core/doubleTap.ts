import { useEffect, useRef, useState } from 'react';
import { tapTime } from '../platform/tapTime';
import { useDebouncedValue } from './useDebouncedValue';

/** Within this time, a second tap still belongs to the first. */
export const DOUBLE_TAP_MS = 500;

/**
 * Passes over the second half of a double tap, which would take back what the first one did: a slow
 * phone hasn't even drawn that by then. `targetOf` tells the rows apart that share one function.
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
 * True for half a second after `shown` has changed. What has come under the finger takes no tap then, or the
 * second half of a double tap would hit it. A part that a tap opens gives `null` for what was there `before`.
 */
export function useJustChanged(shown: unknown, before = shown): boolean {
  return useDebouncedValue(shown, DOUBLE_TAP_MS, before) !== shown;
}

/**
 * The same for rows that newer ones take the place of by themselves, as hits do while somebody types: tells from
 * which of them on no tap counts. Those above it stay where they are, and nothing is aimed at where nothing was.
 */
export function useReplacedFrom(rows: readonly string[]): number {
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
    // Not cleared by the next change: what that leaves alone has rested for longer.
    setTimeout(() => setChanges((now) => now.filter((one) => one !== newest)), DOUBLE_TAP_MS);
  }, [newest]);
  return Math.min(...changes.map(({ from }) => from));
}
