import { daysUntil } from './dates';

/** How many days ago a date was, in words; null for a missing or invalid date. */
export function daysAgo(date: string | null | undefined, now: number): string | null {
  const days = -daysUntil(date ?? '', now);
  if (Number.isNaN(days)) return null;
  if (days <= 0) return 'today';
  if (days === 1) return 'yesterday';
  return days < 30 ? `${days}d ago` : `${Math.trunc(days / 30)}mo ago`;
}
