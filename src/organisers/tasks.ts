import type { TodoItem } from '../api/shapes/organisers';

/** The query for the pinned tasks, which the dock sends on each screen. */
export const PINNED_QUERY = { page: 1, limit: 10, status: 'active', pinned: 'true' } as const;

type Due = Pick<TodoItem, 'dueDate'>;

/** The day as stored: for a timestamp, its day in UTC. Empty without a due date. */
export const dueDayOf = ({ dueDate }: Due): string => dueDate?.split('T')[0] ?? '';

const PRIORITY_RANKS: Record<string, number> = { high: 0, medium: 1, low: 2 };

/** The lower the rank, the more urgent. */
export const priorityRankOf = ({ priority }: Pick<TodoItem, 'priority'>): number =>
  PRIORITY_RANKS[priority] ?? 1;
