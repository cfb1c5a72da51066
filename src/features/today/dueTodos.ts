import type { TodoItem } from '../../api/shapes/organisers';

const PRIORITY_RANK: Record<string, number> = { high: 0, medium: 1, low: 2 };

const rankOf = ({ priority }: TodoItem) => PRIORITY_RANK[priority] ?? 1;

/** As it was written: a moment counts for its day in UTC. */
export const dueDayOf = ({ dueDate }: TodoItem): string => dueDate?.split('T')[0] ?? '';

/** What is to be done by today, the longest overdue first, then by priority. */
export function dueTodos(todos: TodoItem[], today: string): TodoItem[] {
  return todos
    .filter((todo) => !todo.isCompleted && dueDayOf(todo) && dueDayOf(todo) <= today)
    .sort((a, b) => {
      const [dayOfA, dayOfB] = [dueDayOf(a), dueDayOf(b)];
      return dayOfA === dayOfB ? rankOf(a) - rankOf(b) : dayOfA < dayOfB ? -1 : 1;
    });
}
