// Durations as texts. All functions take seconds, drop fractions and show a negative duration as zero.

export const twoDigits = (part: number): string => String(part).padStart(2, '0');

/** NaN counts as zero. */
export function splitSeconds(seconds: number) {
  const whole = Math.max(0, Math.floor(seconds) || 0);
  return {
    hours: Math.floor(whole / 3600),
    minutes: Math.floor(whole / 60) % 60,
    rest: whole % 60,
  };
}

/** 1:30 and 75:00. */
export function minutesClock(seconds: number): string {
  const { hours, minutes, rest } = splitSeconds(seconds);
  return `${60 * hours + minutes}:${twoDigits(rest)}`;
}

/** 01:30, from one hour on 1:15:00. */
export function formatClock(seconds: number): string {
  const { hours, minutes, rest } = splitSeconds(seconds);
  const clock = `${twoDigits(minutes)}:${twoDigits(rest)}`;
  return hours ? `${hours}:${clock}` : clock;
}

/** 00:01:30; the hours go on past 24. */
export function fullClock(seconds: number): string {
  const { hours, minutes, rest } = splitSeconds(seconds);
  return [hours, minutes, rest].map(twoDigits).join(':');
}

/** 01:30, from one hour on 01:15:00. */
export const paddedClock = (seconds: number): string =>
  splitSeconds(seconds).hours ? fullClock(seconds) : formatClock(seconds);

/** 45s, 10m, 8h, 1h 30m: seconds only below a minute. */
export function shortDuration(seconds: number): string {
  const { hours, minutes, rest } = splitSeconds(seconds);
  if (!hours && !minutes) return `${rest}s`;
  return [hours && `${hours}h`, minutes && `${minutes}m`].filter(Boolean).join(' ');
}

/** 45s, 4m 5s, 1h 2m 3s. */
export function durationText(seconds: number): string {
  const { hours, minutes, rest } = splitSeconds(seconds);
  if (hours) return `${hours}h ${minutes}m ${rest}s`;
  return minutes ? `${minutes}m ${rest}s` : `${rest}s`;
}
