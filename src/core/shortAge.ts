import { DAY_MS, daysUntil } from './dates';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** "5m ago", "3h ago" or "2d ago"; null for less than a minute, and from a week on. */
export function shortAge(moment: number, now: number): string | null {
  const age = now - moment;
  if (!(age >= MINUTE)) return null;
  if (age < HOUR) return `${Math.floor(age / MINUTE)}m ago`;
  if (age < DAY_MS) return `${Math.floor(age / HOUR)}h ago`;
  const days = -daysUntil(moment, now);
  return days < 7 ? `${Math.max(1, days)}d ago` : null;
}
