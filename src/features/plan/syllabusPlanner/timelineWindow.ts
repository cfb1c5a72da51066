import type { PlanTimelineDay } from './planTimeline';

/** How many days are shown before the anchor, and from it on. */
export interface TimelineCounts {
  past: number;
  future: number;
}

export const FIRST_COUNTS: TimelineCounts = { past: 3, future: 7 };
/** How many days each tap adds. */
export const DAYS_STEP = 30;

export const isExpanded = ({ past, future }: TimelineCounts): boolean =>
  past > FIRST_COUNTS.past || future > FIRST_COUNTS.future;

type Day = Pick<PlanTimelineDay, 'date' | 'isToday'>;

/** The days around today, else around the first one to come, else the last ones. */
export function timelineWindow<Shown extends Day>(
  days: Shown[],
  today: string,
  { past, future }: TimelineCounts,
) {
  const todayAt = days.findIndex(({ isToday }) => isToday);
  const nextAt = todayAt < 0 ? days.findIndex(({ date }) => date > today) : todayAt;
  const anchor = nextAt < 0 ? days.length : nextAt;
  const hiddenBefore = Math.max(0, anchor - past);
  const end = Math.min(days.length, anchor + future);
  return { shown: days.slice(hiddenBefore, end), hiddenBefore, hiddenAfter: days.length - end };
}
