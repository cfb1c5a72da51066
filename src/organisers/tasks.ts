import type { TodoItem } from '../api/shapes/organisers';

/** The pinned tasks that the dock asks for on each screen. */
export const PINNED_ASKED = { page: 1, limit: 10, status: 'active', pinned: 'true' } as const;

type Due = Pick<TodoItem, 'dueDate'>;

/** As it was written: a moment counts for its day in UTC. Empty when there is none. */
export const dueDayOf = ({ dueDate }: Due): string => dueDate?.split('T')[0] ?? '';

const PRIORITY_RANKS: Record<string, number> = { high: 0, medium: 1, low: 2 };

/** The most urgent first. */
export const priorityRankOf = ({ priority }: Pick<TodoItem, 'priority'>): number =>
  PRIORITY_RANKS[priority] ?? 1;
