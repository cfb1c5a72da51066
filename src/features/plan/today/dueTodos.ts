import type { TodoItem } from '../../../api/shapes/organisers';
import { dueDayOf, priorityRankOf } from '../../../organisers/tasks';

/** The open to-dos that are due by today, the longest overdue first, then by priority. */
export function dueTodos(todos: TodoItem[], today: string): TodoItem[] {
  return todos
    .filter((todo) => !todo.isCompleted && dueDayOf(todo) && dueDayOf(todo) <= today)
    .sort((a, b) => {
      const [dayOfA, dayOfB] = [dueDayOf(a), dueDayOf(b)];
      return dayOfA === dayOfB ? priorityRankOf(a) - priorityRankOf(b) : dayOfA < dayOfB ? -1 : 1;
    });
}
