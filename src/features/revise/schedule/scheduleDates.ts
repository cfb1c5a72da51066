/*
 * Words the time of a schedule row from its entry: overdue, coming or retained. The caller passes
 * in the present, so the same entry and clock give the same label.
 */
import type { RevisionEntry } from '../../../api/shapes/study';
import { dateWithYearIfFar, daysUntil, formatYMD, localDateKey } from '../../../core/dates';
import { tints } from '../../../ui/theme';

interface WhenLabel {
  label: string;
  tint: string;
}

export function dueWhen({ nextRevisionAt }: RevisionEntry, now: number): WhenLabel {
  // The sign is turned so that days gone by count up: a time on the day before gives 1.
  const late = -daysUntil(nextRevisionAt, now);
  return late > 0
    ? { label: `${late}d overdue`, tint: tints.rose }
    : { label: 'due today', tint: tints.amber };
}

export function upcomingWhen({ nextRevisionAt }: RevisionEntry, now: number): WhenLabel {
  // Without the lower limit, an upcoming entry whose day has passed would read "in -1d".
  const days = Math.max(0, daysUntil(nextRevisionAt, now));
  // Only 0 and 1 have words; from 2 on the lookup is undefined and the number is used.
  const wait = ['later today', 'tomorrow'][days] ?? `in ${days}d`;
  return {
    label: `${wait} · ${formatYMD(localDateKey(new Date(nextRevisionAt)))}`,
    tint: tints.indigo,
  };
}

export const retainedWhen = ({ completedAt }: RevisionEntry, today: string): string =>
  completedAt
    ? `retained ${dateWithYearIfFar(localDateKey(new Date(completedAt)), today)}`
    : 'retained';
