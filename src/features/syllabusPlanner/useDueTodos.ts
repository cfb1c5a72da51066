/*
 * Creates a to-do for each due item and tells the outcome in a toast. The requests of one run go
 * out side by side, and a ref remembers which succeeded, so that a new try after a partial failure
 * sends only the rest.
 */
import { useRef } from 'react';
import type { PlanItem } from '../../api/shapes/study';
import { useCreateTodoMutation } from '../../api/todoApi';
import { useHeldUser } from '../../core/session/useHeldUser';
import type { ShowToast } from '../../ui/Toast';
import { useOneAtATime } from '../../core/useOneAtATime';

/**
 * Only the first ten items are taken, so their order decides: of 13, the last 3 are left out.
 */
const MOST_TODOS = 10;

/** Puts what is due on the to-do list. */
export function useDueTodos(showToast: ShowToast) {
  const exam = useHeldUser()?.selectedExam;
  const [createTodo] = useCreateTodoMutation();
  const { isRunning, run } = useOneAtATime();
  /** Those of a try that failed in part: the next one makes the others. */
  const made = useRef(new Set<string>());

  const addTodos = (due: PlanItem[], dueDate: string) =>
    run(async () => {
      if (!due.length) return showToast('Nothing pending for today.');
      const texts = due
        .slice(0, MOST_TODOS)
        .map(({ mainTopic, topic, subTopic }) => `${subTopic || topic} — ${mainTopic}`);
      const results = await Promise.all(
        texts.map(async (text) => {
          // The day is part of the key, so a chapter made for one day can still be added for
          // another.
          const key = `${dueDate} ${text}`;
          if (made.current.has(key)) return true;
          const { error } = await createTodo({
            text,
            exam: exam?.title || exam?.name || '',
            priority: 'high',
            dueDate,
          });
          if (!error) made.current.add(key);
          return !error;
        }),
      );
      if (!results.every(Boolean)) return showToast("Couldn't add to to-do list", 'error');
      // Reached only when all went through; a later press then starts from nothing.
      made.current.clear();
      showToast("Today's syllabus added to your to-do list");
    });
  return { addTodos, isAddingTodos: isRunning };
}
