/** The second tap of a double tap follows within this time, and lands within this distance. */
const DOUBLE_TAP_MS = 300;
const SAME_SPOT_PX = 24;
/** New content ignores taps for so long: they may be meant for what was there before. */
export const SETTLING_MS = 500;
/** What a press has started waits within this time, though a slow phone may first have to draw a new screen. */
const STARTED_MS = 1_000;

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

interface Press {
  x: number;
  y: number;
  repeats: boolean;
  /** By the clock of the touches. All other times here are by `performance.now`, which may count from another moment. */
  at: number;
  acceptedAt: number;
  /** When the last thing that it had started was drawn; at first, when it was accepted. */
  answeredAt: number;
}

const NONE: Press = {
  ...{ x: 0, y: 0, repeats: false },
  ...{ at: -Infinity, acceptedAt: -Infinity, answeredAt: -Infinity },
};

/** The last press that was accepted. */
let last = NONE;

/** Whether a late answer to the last press was drawn less than half a second before a touch. */
function isImpatient(at: number): boolean {
  const answeredAfter = last.answeredAt - last.acceptedAt;
  return answeredAfter > DOUBLE_TAP_MS && at - last.at < answeredAfter + SETTLING_MS;
}

/**
 * False for the second half of a double tap, which would undo the first, or press what that has brought under the
 * finger. On a slow connection, that comes late: a tap just after it was still meant for what was there before. A press
 * without a position, as by a keyboard or a screen reader, is always accepted. So are quick taps between controls with
 * `repeats`: on a keypad they are close together, and some move away from the finger.
 */
export function acceptPress(event?: { nativeEvent?: Touch }, repeats = false): boolean {
  const { pageX: x, pageY: y, timestamp, timeStamp, detail } = event?.nativeEvent ?? {};
  const at = timestamp ?? timeStamp;
  if (x === undefined || y === undefined || at === undefined || detail === 0) return true;
  const isSameSpot = Math.hypot(x - last.x, y - last.y) <= SAME_SPOT_PX;
  const isTooSoon = at - last.at < DOUBLE_TAP_MS || isImpatient(at);
  if (isSameSpot && isTooSoon && !(repeats && last.repeats)) return false;
  const now = performance.now();
  last = { x, y, repeats, at, acceptedAt: now, answeredAt: now };
  return true;
}

/**
 * Called when something begins to wait for an answer: `useWaiting` does it. The function that it returns is called
 * when the answer is drawn. Only what the last press has started counts, not a refetch or a clock.
 */
export function startWaiting(): () => void {
  const press = last;
  if (performance.now() - press.answeredAt > STARTED_MS) return () => {};
  return () => {
    press.answeredAt = performance.now();
  };
}

/** After the system's back action, people see what they know: it is no answer to their last press. */
export function forgetPress(): void {
  last = NONE;
}
