import { useEffect, useState } from 'react';
import { useDebouncedValue } from './useDebouncedValue';

/** The second tap of a double tap follows within this time, and lands within this distance. */
const DOUBLE_TAP_MS = 300;
const SAME_SPOT_PX = 24;

/** What a press has in its `nativeEvent`. */
interface Touch {
  pageX?: number;
  pageY?: number;
  /** When the finger was lifted, on a phone. The event around it has the time of its delivery. */
  timestamp?: number;
  /** The same in a browser. */
  timeStamp?: number;
  /** A browser counts the clicks: there are none if a key was pressed, which has a position all the same. */
  detail?: number;
}

/** The last press that was accepted. */
let last = { at: -Infinity, x: 0, y: 0, repeats: false };

/**
 * False for the second half of a double tap, which would undo the first, or press what that has brought under the
 * finger. A press without a position, as by a keyboard or a screen reader, is always accepted. So are quick taps between
 * controls with `repeats`: on a keypad they are close together, and some move away from the finger.
 */
export function acceptPress(event?: { nativeEvent?: Touch }, repeats = false): boolean {
  const { pageX: x, pageY: y, timestamp, timeStamp, detail } = event?.nativeEvent ?? {};
  const at = timestamp ?? timeStamp;
  if (x === undefined || y === undefined || at === undefined || detail === 0) return true;
  const isDouble =
    at - last.at < DOUBLE_TAP_MS && Math.hypot(x - last.x, y - last.y) <= SAME_SPOT_PX;
  if (isDouble && !(repeats && last.repeats)) return false;
  last = { at, x, y, repeats };
  return true;
}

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
