import { clampBetween } from './clampBetween';
import { kv, trySet, tryStore } from './kv';

// The phone's clock may be wrong: never compare it directly with moments of the service's.

export type Instant = Date | string | number | null | undefined;

const msOf = (instant: Instant): number => new Date(instant ?? NaN).getTime();

/**
 * What the phone's clock shows at an instant of the service's clock. `answeredAt` is the phone's time at which the
 * service answered `serverTime`.
 */
export function toPhoneTime(instant: Instant, serverTime: Instant, answeredAt: number): number {
  const offset = answeredAt - msOf(serverTime);
  return msOf(instant) + (offset || 0);
}

const AHEAD_KEY = 'phone-clock-ahead-ms';
/** A smaller difference may be the time that the answer took to arrive. */
const SLACK_MS = 20_000;

/** How far the phone's clock is ahead of the service's. Stored, so that it is known from the start of the app. */
const phoneIsAhead = (): number => Number(tryStore(() => kv.getString(AHEAD_KEY))) || 0;

/**
 * When the service answered `serverTime`, by the phone's clock. Usually, that is when the answer was read: a little late,
 * but never early. If the phone was locked meanwhile, it was at some time since the request was sent.
 */
export function answerTime(serverTime: Instant, sentAt: number, readAt: number): number {
  if (readAt - sentAt < SLACK_MS) return readAt;
  const expected = msOf(serverTime) + phoneIsAhead();
  return clampBetween(expected, sentAt, readAt) || readAt;
}

/** Call this with each answer that has the service's time. The parameters are those of `toPhoneTime`. */
export function noteServerTime(serverTime: number | undefined, answeredAt: number): void {
  if (!serverTime) return;
  const ahead = toPhoneTime(0, serverTime, answeredAt);
  if (Math.abs(ahead - phoneIsAhead()) < SLACK_MS) return;
  trySet(AHEAD_KEY, String(Math.abs(ahead) < SLACK_MS ? 0 : ahead));
}

/** What the service's clock shows at a moment of the phone's clock. */
export const toServiceTime = (phoneMoment: number): number => phoneMoment - phoneIsAhead();

/** The current time, to be compared with moments of the service's. */
export const serviceNow = (): number => toServiceTime(Date.now());
