/** So soon after a press, or after the answer to it was drawn, a tap there is still meant for what was there before. */
const TOO_SOON_MS = 300;
const SAME_SPOT_PX = 24;
/** What begins to wait so soon after a press, or after an answer to it, was caused by it: a slow phone draws it late. */
const CAUSED_MS = 1_000;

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
  at: number;
  /** By the same clock, but a busy phone delivers touches late, and a journey's seem to come from the future. */
  acceptedAt: number;
  /** How long after `at` the last answer was drawn that it had caused. */
  answeredAfter: number;
}

/** The last press that was accepted. */
let last: Press | undefined;

/**
 * False for the second half of a double tap, which would undo the first, or press what that has brought under the
 * finger; and for an impatient second tap, just after the answer has done so. A press without a position, as by a
 * keyboard or a screen reader, is always accepted. So are quick taps between controls with `repeats`: on a keypad they are
 * close together, and some move away from the finger.
 */
export function acceptPress(event?: { nativeEvent?: Touch }, repeats = false): boolean {
  const { pageX: x, pageY: y, timestamp, timeStamp, detail } = event?.nativeEvent ?? {};
  const at = timestamp ?? timeStamp;
  if (x === undefined || y === undefined || at === undefined || detail === 0) return true;
  const before = last && Math.hypot(x - last.x, y - last.y) <= SAME_SPOT_PX ? last : undefined;
  const isTooSoon = before && at - before.at < before.answeredAfter + TOO_SOON_MS;
  if (isTooSoon && !(repeats && before.repeats)) return false;
  const press = { x, y, repeats, at, acceptedAt: performance.now(), answeredAfter: 0 };
  // An answer that an earlier press there still waits for counts as this one's, too.
  last = before ? Object.assign(before, press) : press;
  return true;
}

/**
 * Called by `useWaiting` when something begins to wait for an answer; returns the function to call once that is drawn.
 * Only what the last press has caused counts, not a refetch or a clock.
 */
export function startWaiting(): () => void {
  const press = last;
  if (!press) return () => {};
  if (performance.now() - press.acceptedAt > press.answeredAfter + CAUSED_MS) return () => {};
  return () => {
    press.answeredAfter = performance.now() - Math.min(press.at, press.acceptedAt);
  };
}

/** Called at the system's back action: what it closes was waiting, but has got no answer. */
export function forgetPress(): void {
  last = undefined;
}
