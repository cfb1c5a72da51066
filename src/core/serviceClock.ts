import { kv, trySet, tryStore } from './kv';

// The phone's clock may be wrong: it is never compared with the service's moments as it is.

export type Instant = Date | string | number | null | undefined;

const msOf = (instant: Instant): number => new Date(instant ?? NaN).getTime();

/**
 * When the phone's clock will show an instant of the service's. `answeredAt`: what it showed as the
 * service said `serverTime`.
 */
export function onPhoneClock(instant: Instant, serverTime: Instant, answeredAt: number): number {
  const offset = answeredAt - msOf(serverTime);
  return msOf(instant) + (offset || 0);
}

const AHEAD_KEY = 'phone-clock-ahead-ms';
/** What an answer takes on its way is no wrong clock. */
const SLACK_MS = 20_000;

/** By how much the phone's clock is ahead of the service's, kept for what is measured from the start on. */
const phoneIsAhead = (): number => Number(tryStore(() => kv.getString(AHEAD_KEY))) || 0;

/** To be called with each answer that tells the service's time: see `onPhoneClock`. */
export function noteServerTime(serverTime: number | undefined, answeredAt: number): void {
  if (!serverTime) return;
  const ahead = onPhoneClock(0, serverTime, answeredAt);
  if (Math.abs(ahead - phoneIsAhead()) < SLACK_MS) return;
  trySet(AHEAD_KEY, String(Math.abs(ahead) < SLACK_MS ? 0 : ahead));
}

/** What the service's clock shows at a moment of the phone's. */
export const onServiceClock = (phoneMoment: number): number => phoneMoment - phoneIsAhead();

/** To be compared with the moments that the service gives. */
export const serviceNow = (): number => onServiceClock(Date.now());
