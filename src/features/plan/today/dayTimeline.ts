import type { PlanItem, SyllabusPlan } from '../../../api/shapes/study';
import { addDays, localDateKey } from '../../../core/dates';
import type { PlannedDays } from '../../../syllabus/plan/plannedDays';
import { groupByDate } from '../../../syllabus/plan/planStats';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { DAY_STATUS, statusOf } from '../../../syllabus/plan/studyHistory';

/** How a day of the timeline relates to the study plan. */
export const DAY_KIND = { ...DAY_STATUS, TODAY: 'today', PLANNED: 'planned' } as const;
export type DayKind = (typeof DAY_KIND)[keyof typeof DAY_KIND];

const MAX_DAYS = 400;

export interface TimelineDay {
  date: string;
  isToday: boolean;
  isPast: boolean;
  /** How many chapters were planned; null if that is no longer known. */
  planned: number | null;
  done: number;
  /** The chapters still planned for the day; if `planned` is null, those studied on it. */
  items: PlanItem[];
  activity: number;
  kind: DayKind;
}

type Day = Omit<TimelineDay, 'items' | 'kind'> & Parameters<typeof statusOf>[0];

function kindOf({ isToday, isPast, activity, ...counts }: Day): DayKind {
  if (isToday) return DAY_KIND.TODAY;
  const status = statusOf(counts);
  if (!isPast && status === DAY_KIND.MISSED) return DAY_KIND.PLANNED;
  return status === DAY_KIND.REST && isPast && activity > 0 ? DAY_KIND.BONUS : status;
}

interface TimelineInput {
  plan?: Pick<SyllabusPlan, 'items'> | null;
  studiedSet?: StudiedSet;
  plannedDays?: PlannedDays | null;
  /** The chapters by the day on which they were done. */
  studiedOn?: ReadonlyMap<string, PlanItem[]>;
  /** The number of answers on each day; of two entries for the same date, the later one counts. */
  reportDays?: { date: string; count: number }[];
  today?: string;
  pastDays?: number;
  futureDays?: number;
}

/** The days around today, the oldest first. */
export function buildDayTimeline({
  plan,
  studiedSet,
  plannedDays,
  studiedOn,
  reportDays = [],
  today = localDateKey(),
  pastDays = 14,
  futureDays = 21,
}: TimelineInput): TimelineDay[] {
  const planned = new Map(
    groupByDate(plan?.items ?? [], studiedSet).map((group) => [group.date, group]),
  );
  const activity = new Map(reportDays.map(({ date, count }) => [date, count]));
  const before = Math.max(0, pastDays);
  const length = Math.min(MAX_DAYS, before + 1 + Math.max(0, futureDays));
  return Array.from({ length }, (_, index) => {
    const date = addDays(today, index - before);
    const group = planned.get(date);
    const left = group?.items ?? [];
    const studied = studiedOn?.get(date) ?? [];
    const { [date]: count = left.length } = plannedDays ?? {};
    const items = count === null ? studied : left;
    const day = {
      date,
      isToday: date === today,
      isPast: date < today,
      planned: count,
      done: count === null ? items.length : (group?.doneCount ?? 0),
      items,
      activity: activity.get(date) ?? 0,
    };
    return { ...day, kind: kindOf({ ...day, left: left.length, studied: studied.length }) };
  });
}
