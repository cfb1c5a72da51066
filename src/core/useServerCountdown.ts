import { useSyncExternalStore } from 'react';
import { twoDigits } from './duration';
import { useScreenFocused } from './navigation/useScreenFocused';
import { everySecondWhile } from './repeatEvery';
import { toPhoneTime, type Instant } from './serviceClock';

export function splitDuration(ms: number) {
  const all = Math.max(0, Math.floor(ms / 1000));
  return {
    days: Math.floor(all / 86_400),
    hours: Math.floor(all / 3600) % 24,
    minutes: Math.floor(all / 60) % 60,
    seconds: all % 60,
  };
}

/** 2d 05h 07m; on the last day 05:07:09. */
export function formatCountdown(ms: number): string {
  const { days, hours, minutes, seconds } = splitDuration(ms);
  if (days) return `${days}d ${twoDigits(hours)}h ${twoDigits(minutes)}m`;
  return [hours, minutes, seconds].map(twoDigits).join(':');
}

/** Counts down to an instant of the service's clock. Stands still while another screen is shown. */
export function useServerCountdown(target: Instant, serverTime: Instant, answeredAt: number) {
  const isFocused = useScreenFocused();
  const end = toPhoneTime(target, serverTime, answeredAt);
  // Never earlier than the answer: otherwise, setting back the phone's clock would add time to the countdown.
  const secondsLeft = () => Math.floor((end - Math.max(answeredAt, Date.now())) / 1000);
  const left = useSyncExternalStore(everySecondWhile(isFocused && end > 0), secondsLeft);

  const remainingMs = Math.max(0, left || 0) * 1000;
  return {
    remainingMs,
    parts: splitDuration(remainingMs),
    label: Number.isNaN(end) ? '—' : formatCountdown(remainingMs),
    /** The service's clock has passed the instant. */
    expired: left < 0,
  };
}
