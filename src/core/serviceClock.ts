import { kv, trySet, tryStore } from './kv';
import { onPhoneClock } from './useServerCountdown';

const AHEAD_KEY = 'phone-clock-ahead-ms';
/** What an answer takes on its way is no wrong clock. */
const SLACK_MS = 20_000;

/** By how much the phone's clock is ahead of the service's, kept for what is measured from the start on. */
const phoneIsAhead = (): number => Number(tryStore(() => kv.getString(AHEAD_KEY))) || 0;

/** `answeredAt`: what the phone's clock showed as the service said `serverTime`. */
export function noteServerTime(serverTime: number | undefined, answeredAt: number): void {
  if (!serverTime) return;
  const ahead = onPhoneClock(0, serverTime, answeredAt);
  if (Math.abs(ahead - phoneIsAhead()) < SLACK_MS) return;
  trySet(AHEAD_KEY, String(Math.abs(ahead) < SLACK_MS ? 0 : ahead));
}

/** What the service's clock shows at a moment of the phone's, which may be wrong. */
export const onServiceClock = (phoneMoment: number): number => phoneMoment - phoneIsAhead();

/** To be compared with the moments that the service gives. */
export const serviceNow = (): number => onServiceClock(Date.now());
