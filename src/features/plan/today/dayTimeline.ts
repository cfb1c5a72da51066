import type { SyllabusPlan } from '../../../api/shapes/study';
import { addDays, localDateKey } from '../../../core/dates';
import { groupByDate } from '../../../syllabus/plan/planStats';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';

/** What a day around today is to the study plan. */
export const DAY_KIND = {
  CLEARED: 'cleared',
  PARTIAL: 'partial',
  MISSED: 'missed',
  TODAY: 'today',
  PLANNED: 'planned',
  /** Something was done, though nothing was planned. */
  BONUS: 'bonus',
  REST: 'rest',
} as const;
export type DayKind = (typeof DAY_KIND)[keyof typeof DAY_KIND];

const MAX_DAYS = 400;

export interface TimelineDay {
  date: string;
  isToday: boolean;
  isPast: boolean;
  planned: number;
  done: number;
  activity: number;
  /** Missed, and its chapters have been moved on since. */
  isEmptied: boolean;
  kind: DayKind;
}

function kindOf(day: Omit<TimelineDay, 'kind'>): DayKind {
  const { isToday, isPast, isEmptied, planned, done, activity } = day;
  if (isToday) return DAY_KIND.TODAY;
  if (isEmptied) return DAY_KIND.MISSED;
  if (!planned) return isPast && activity > 0 ? DAY_KIND.BONUS : DAY_KIND.REST;
  if (done === planned) return DAY_KIND.CLEARED;
  if (done) return DAY_KIND.PARTIAL;
  return isPast ? DAY_KIND.MISSED : DAY_KIND.PLANNED;
}

interface Given {
  plan?: Pick<SyllabusPlan, 'items'> | null;
  studiedSet?: StudiedSet;
  emptied?: ReadonlySet<string>;
  /** How much was done on each day; of two of the same date the later one counts. */
  reportDays?: { date: string; count: number }[];
  today?: string;
  pastDays?: number;
  futureDays?: number;
}

/** The days around today, the oldest first. */
export function buildDayTimeline({
  plan,
  studiedSet,
  emptied,
  reportDays = [],
  today = localDateKey(),
  pastDays = 14,
  futureDays = 21,
}: Given): TimelineDay[] {
  const planned = new Map(
    groupByDate(plan?.items ?? [], studiedSet).map((group) => [group.date, group]),
  );
  const activity = new Map(reportDays.map(({ date, count }) => [date, count]));
  const before = Math.max(0, pastDays);
  const length = Math.min(MAX_DAYS, before + 1 + Math.max(0, futureDays));
  return Array.from({ length }, (_, index) => {
    const date = addDays(today, index - before);
    const group = planned.get(date);
    const day = {
      date,
      isToday: date === today,
      isPast: date < today,
      planned: group?.items.length ?? 0,
      done: group?.doneCount ?? 0,
      activity: activity.get(date) ?? 0,
      isEmptied: emptied?.has(date) ?? false,
    };
    return { ...day, kind: kindOf(day) };
  });
}
