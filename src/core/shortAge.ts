import { DAY_MS } from './dates';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** "5m ago", "3h ago" or "2d ago"; null for less than a minute, and from a week on. */
export function shortAge(age: number): string | null {
  if (age < MINUTE || age >= 7 * DAY_MS) return null;
  if (age < HOUR) return `${Math.floor(age / MINUTE)}m ago`;
  return age < DAY_MS ? `${Math.floor(age / HOUR)}h ago` : `${Math.floor(age / DAY_MS)}d ago`;
}
