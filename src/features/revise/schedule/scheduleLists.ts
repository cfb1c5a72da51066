/*
 * Brings the service's answer into three lists, counts their entries by subject and narrows them
 * to what the user asks for. Counting and filtering both name the subject through the same helper,
 * so a name from the counts finds just the entries that were counted under it.
 */
import type { RevisionEntry, RevisionScheduleAnswers } from '../../../api/shapes/study';
import { displayText } from '../../../core/displayText';
import { searchQuery, searchText } from '../../../core/searchText';
import type { ScheduleWindow } from './scheduleWindow';

export type Schedule = NonNullable<RevisionScheduleAnswers['getRevisionSchedule']['data']>;

/** All lists keep the service's order. */
export interface ScheduleLists {
  due: RevisionEntry[];
  upcoming: RevisionEntry[];
  retained: RevisionEntry[];
}

export const listsOf = ({ due = [], upcoming = [], retained = [] }: Schedule): ScheduleLists => ({
  due,
  upcoming,
  retained,
});

/**
 * Entries without a main topic share "Other", so they can still be counted and chosen.
 */
const subjectOf = ({ mainTopic }: RevisionEntry) => displayText(mainTopic) || 'Other';

/** The subjects with their numbers of entries, the largest first. */
export function subjectsOf({ due, upcoming, retained }: ScheduleLists): [string, number][] {
  const counts = new Map<string, number>();
  for (const entry of [...due, ...upcoming, ...retained]) {
    const subject = subjectOf(entry);
    counts.set(subject, (counts.get(subject) ?? 0) + 1);
  }
  // The sort is stable: subjects of equal size stay in the order in which they were first met, due
  // entries before upcoming and retained ones.
  return [...counts].sort(([, a], [, b]) => b - a);
}

interface Filters {
  /** Null for all subjects. */
  subject: string | null;
  search: string;
  /** Null for all time. Due entries match any window. */
  window: ScheduleWindow | null;
}

export function filterLists(lists: ScheduleLists, { subject, search, window }: Filters) {
  const wanted = searchQuery(search);
  const passes = (entry: RevisionEntry) =>
    (subject === null || subjectOf(entry) === subject) &&
    [entry.subTopic, entry.topic, entry.mainTopic].some((title) =>
      searchText(displayText(title)).includes(wanted),
    );
  // Upcoming entries are held only to the window's end, retained ones only to its start. A
  // retained entry without a completion time parses to NaN, which fails the comparison, so it
  // shows only while no window is set.
  return {
    due: lists.due.filter(passes),
    upcoming: lists.upcoming.filter(
      (entry) => passes(entry) && (!window || Date.parse(entry.nextRevisionAt) < window.end),
    ),
    retained: lists.retained.filter(
      (entry) => passes(entry) && (!window || Date.parse(entry.completedAt ?? '') >= window.from),
    ),
  };
}
