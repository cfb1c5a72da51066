import { dateInFigures } from '../../../core/dates';
import { shortAge } from '../../../core/shortAge';

/** "5m ago"; after a week, the date in the phone's format. */
export function relativeTime(createdAt: string, now: number): string {
  const created = new Date(createdAt);
  const age = now - created.getTime();
  if (Number.isNaN(age)) return '';
  return shortAge(created.getTime(), now) ?? (age < 60_000 ? 'Just now' : dateInFigures(createdAt));
}
