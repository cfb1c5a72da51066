import { useTintInk } from '../../../ui/theme';
import type { PlanTimelineDay } from './planTimeline';

interface StatusStyle {
  /** May be translucent. */
  color: string;
  label: string;
}

export const DAY_STATUS_STYLE: Record<PlanTimelineDay['status'], StatusStyle> = {
  cleared: { color: '#10b981', label: 'Cleared' },
  partial: { color: '#f59e0b', label: 'Partial' },
  missed: { color: '#f43f5e', label: 'Missed' },
  bonus: { color: '#6366f1', label: 'Bonus' },
  rest: { color: '#9ca3af55', label: 'Rest' },
  studied: { color: '#64748b', label: 'Studied' },
  revision: { color: '#14b8a6', label: 'Revision' },
  upcoming: { color: '#9ca3af88', label: 'Upcoming' },
};

/** Unfinished chapters of today aren't missed before the day is over. */
export const dayStyleOf = ({
  status,
  isToday,
}: Pick<PlanTimelineDay, 'status' | 'isToday'>): StatusStyle =>
  DAY_STATUS_STYLE[isToday && status === 'missed' ? 'upcoming' : status];

/** The text colour for a status: opaque, and readable. */
export function useStatusInk(): (status: PlanTimelineDay['status']) => string {
  const inkOf = useTintInk();
  return (status) => inkOf(DAY_STATUS_STYLE[status].color.slice(0, '#rrggbb'.length));
}
