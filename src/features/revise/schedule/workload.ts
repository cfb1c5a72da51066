import { addDays, daysUntil, formatYMD, localDateKey } from '../../../core/dates';
import type { ScheduleLists } from './scheduleLists';

const DAYS = 7;

export interface WorkloadDay {
  label: string;
  /** The full weekday for screen readers: the letter in `label` can mean two days. */
  name: string;
  count: number;
}

/** The number of revisions due today and on each of the next six days. */
export function workloadOf(
  { due, upcoming }: Pick<ScheduleLists, 'due' | 'upcoming'>,
  now: number,
): WorkloadDay[] {
  const counts = Array.from({ length: DAYS }, (_, day) => (day === 0 ? due.length : 0));
  for (const { nextRevisionAt } of upcoming) {
    const day = Math.max(0, daysUntil(nextRevisionAt, now));
    if (day < DAYS) counts[day]! += 1;
  }
  const today = localDateKey(new Date(now));
  return counts.map((count, day) => {
    if (day === 0) return { label: 'Today', name: 'Today', count };
    const date = addDays(today, day);
    return {
      label: formatYMD(date, 'weekdayLetter'),
      name: formatYMD(date, 'longWeekday'),
      count,
    };
  });
}
