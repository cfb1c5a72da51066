/*
 * Turns a report's timeline into groups by day and limits how much of it is shown. The groups from
 * `timelineGroups` go into `visibleGroups` for display, and into `isLongTimeline` to tell whether
 * anything is held back.
 */
import type { ReportEvent, ReportPeriod } from '../../../../api/shapes/study';
import { localDateKey } from '../../../../core/dates';
import { recordsOf } from '../../../../core/fields';
import { groupBy } from '../../../../core/groupBy';

export interface TimelineGroup {
  day: string;
  entries: ReportEvent[];
}

/** The number of entries shown before the list is expanded. */
const FIRST_ENTRIES = 6;
/** The service sends at most this many. */
export const MOST_ENTRIES = 30;

/** The entries grouped by day, the newest first. */
export function timelineGroups(
  timeline: ReportEvent[] | undefined,
  period: ReportPeriod,
  anchor: string,
): TimelineGroup[] {
  const entries = recordsOf(timeline);
  if (period === 'day') return entries.length ? [{ day: anchor, entries }] : [];
  // Day keys have a fixed width, year first, so comparing them as text puts them in date order.
  return [...groupBy(entries, ({ at }) => localDateKey(new Date(at)))]
    .map(([day, own]) => ({ day, entries: own }))
    .sort((a, b) => b.day.localeCompare(a.day));
}

export const countEntries = (groups: TimelineGroup[]): number =>
  groups.reduce((sum, { entries }) => sum + entries.length, 0);

export const isLongTimeline = (groups: TimelineGroup[]): boolean =>
  countEntries(groups) > FIRST_ENTRIES;

export function visibleGroups(groups: TimelineGroup[], isExpanded: boolean): TimelineGroup[] {
  if (isExpanded) return groups;
  let left = FIRST_ENTRIES;
  const visible: TimelineGroup[] = [];
  for (const { day, entries } of groups) {
    if (left <= 0) break;
    visible.push({ day, entries: entries.slice(0, left) });
    // Takes off the whole group, not just the part shown, so `left` can fall below zero: 7 entries
    // leave -1 and the loop ends.
    left -= entries.length;
  }
  return visible;
}
