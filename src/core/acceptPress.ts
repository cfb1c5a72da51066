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
