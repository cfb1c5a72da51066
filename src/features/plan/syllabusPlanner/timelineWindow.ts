import type { PlanTimelineDay } from './planTimeline';

/** How many days are shown before the anchor day, and from it on. */
export interface TimelineCounts {
  past: number;
  future: number;
}

export const INITIAL_COUNTS: TimelineCounts = { past: 3, future: 7 };
/** How many days each tap adds. */
export const DAYS_STEP = 30;

export const isExpanded = ({ past, future }: TimelineCounts): boolean =>
  past > INITIAL_COUNTS.past || future > INITIAL_COUNTS.future;

type Day = Pick<PlanTimelineDay, 'date' | 'isToday'>;

/** The days around the anchor: today, else the next day, else the end of the plan. */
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
