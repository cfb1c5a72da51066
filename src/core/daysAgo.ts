import { DAY_MS } from './dates';

/** Whole periods of 24 hours since a date, in words; null for what is missing or no date. */
export function daysAgo(date: string | null | undefined, now: number): string | null {
  const days = Math.trunc((now - Date.parse(date ?? '')) / DAY_MS);
  if (Number.isNaN(days)) return null;
  if (days <= 0) return 'today';
  if (days === 1) return 'yesterday';
  return days < 30 ? `${days}d ago` : `${Math.trunc(days / 30)}mo ago`;
}
