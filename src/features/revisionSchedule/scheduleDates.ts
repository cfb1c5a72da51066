/*
 * Words the due and the coming times of schedule rows, measured in spans of 24 hours from the
 * present moment rather than in calendar days.
 */
import type { RevisionEntry } from '../../api/shapes/study';
import { DAY_MS, formatYMD, localDateKey } from '../../core/dates';
import { tints } from '../../ui/theme';

interface WhenLabel {
  label: string;
  tint: string;
}

/** "28 Dec", as the phone's language has it. */
export const shortDate = (iso: string): string => formatYMD(localDateKey(new Date(iso)));

/** Begun days from now; 0 for the past and for all of today. */
export function daysUntil(iso: string, now: number): number {
  const at = Date.parse(iso);
  const days = Math.ceil((at - now) / DAY_MS);
  if (days > 1) return days;
  // Up to a day ahead, the date decides: half an hour from noon is still today and gives 0, but
  // from 23:45 it is past midnight and gives 1.
  const isToday = at <= now || localDateKey(new Date(at)) === localDateKey(new Date(now));
  return isToday ? 0 : days;
}

export function dueWhen({ nextRevisionAt }: RevisionEntry, now: number): WhenLabel {
  // Only full days count as late: 23 hours give 0, "due today", and 49 hours give 2.
  const late = Math.floor((now - Date.parse(nextRevisionAt)) / DAY_MS);
  return late > 0
    ? { label: `${late}d overdue`, tint: tints.rose }
    : { label: 'due today', tint: tints.amber };
}

export function upcomingWhen({ nextRevisionAt }: RevisionEntry, now: number): WhenLabel {
  const days = daysUntil(nextRevisionAt, now);
  const wait = ['later today', 'tomorrow'][days] ?? `in ${days}d`;
  return { label: `${wait} · ${shortDate(nextRevisionAt)}`, tint: tints.indigo };
}
