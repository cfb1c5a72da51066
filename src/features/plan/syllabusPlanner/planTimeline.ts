/*
 * Joins three sources into one list of days: the study history up to today, the planned items
 * after today, and the revision days. Each source is mapped to the same shape first, and the day
 * numbers are added at the end for all of them together. Days with nothing planned are left out,
 * so the numbers can have gaps.
 */
import type { PlanItem, SyllabusPlan } from '../../../api/shapes/study';
import { listOf } from '../../../core/fields';
import { planDayOf } from '../../../syllabus/plan/planDays';
import { groupByDate } from '../../../syllabus/plan/planStats';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { buildRevisionDays, type RevisionDay } from '../../../syllabus/plan/revisionDays';
import type { DayStatus, StudyHistory } from '../../../syllabus/plan/studyHistory';

/** A day of the plan: past, coming, or a revision day at its end. */
export interface PlanTimelineDay {
  date: string;
  items: PlanItem[];
  /**
   * The history supplies its own statuses; the two others are added here for days it doesn't
   * cover.
   */
  status: DayStatus | 'upcoming' | 'revision';
  doneCount: number;
  /** 0 if it is no longer known. */
  plannedCount: number;
  isToday: boolean;
  /**
   * Set on revision days alone, so its presence tells them apart from the rest.
   */
  revision?: RevisionDay;
  /** Null after the deadline. */
  dayNumber: number | null;
}

export function buildPlanTimeline(
  plan: SyllabusPlan,
  history: StudyHistory,
  studied: StudiedSet,
  today: string,
): PlanTimelineDay[] {
  // A day stays if either its count or its list shows that something was planned. Days on which
  // the user merely studied something extra are dropped.
  const upToToday = history.days
    .filter(({ plannedCount, planned }) => plannedCount > 0 || planned.length > 0)
    .map(({ date, planned: items, status, doneCount, plannedCount, isToday }) => ({
      date,
      items,
      status,
      doneCount,
      plannedCount,
      isToday,
    }));
  // Strictly after today, because today already comes from the history and would otherwise appear
  // twice. Dates as YYYY-MM-DD compare correctly as plain strings. A day whose items are all
  // ticked early is already 'cleared'.
  const toCome = groupByDate(
    listOf(plan.items).filter(({ plannedDate }) => plannedDate > today),
    studied,
  ).map(({ date, items, doneCount, allDone }) => ({
    date,
    items,
    status: allDone ? ('cleared' as const) : ('upcoming' as const),
    doneCount,
    plannedCount: items.length,
    isToday: false,
  }));
  // The items here are those to be revised, so their counts overlap with the days on which they
  // were planned. Adding up the counts of the whole timeline would count them twice.
  const revisions = buildRevisionDays(plan, studied).map((revision) => ({
    date: revision.date,
    items: revision.items,
    status: 'revision' as const,
    doneCount: revision.doneCount,
    plannedCount: revision.items.length,
    isToday: revision.date === today,
    revision,
  }));
  // The parts are joined without sorting, so the result is in order only as long as each part is,
  // and the revision days come last.
  return [...upToToday, ...toCome, ...revisions].map((day) => ({
    ...day,
    dayNumber: planDayOf(plan, day.date),
  }));
}
