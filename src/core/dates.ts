import { two } from './duration';

export const DAY_MS = 86_400_000;

/** The phone's calendar day as YYYY-MM-DD. */
export function localDateKey(date: Date = new Date()): string {
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** Milliseconds to the next local midnight; at least a minute, so that nothing expires at once. */
export function msUntilLocalMidnight(moment: Date = new Date()): number {
  const midnight = new Date(moment.getFullYear(), moment.getMonth(), moment.getDate() + 1);
  return Math.max(midnight.getTime() - moment.getTime(), 60_000);
}

/** By how many minutes local time is behind UTC: -330 in India. */
export const tzOffset = (): number => new Date().getTimezoneOffset() || 0;
