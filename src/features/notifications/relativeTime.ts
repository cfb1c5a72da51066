const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long ago, or the date in the phone's own form once a week has passed. */
export function relativeTime(createdAt: string, now: number): string {
  const created = new Date(createdAt);
  const age = now - created.getTime();
  if (Number.isNaN(age)) return '';
  if (age < MINUTE) return 'Just now';
  if (age < HOUR) return `${Math.floor(age / MINUTE)}m ago`;
  if (age < DAY) return `${Math.floor(age / HOUR)}h ago`;
  if (age < 7 * DAY) return `${Math.floor(age / DAY)}d ago`;
  return created.toLocaleDateString();
}
