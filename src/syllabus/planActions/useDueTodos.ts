import { useRef } from 'react';
import type { PlanItem } from '../../api/shapes/study';
import { useCreateTodoMutation } from '../../api/todoApi';
import { useIsInFront } from '../../core/navigation/useIsInFront';
import { notDoneMessage, wasLetGo } from '../../core/requests/failureMessage';
import { useHeldUser } from '../../core/session/useHeldUser';
import { useOneAtATime } from '../../core/useOneAtATime';
import { unitKeyOf } from '../plan/planUnits';
import type { Tell } from './usePlanActions';

const TITLE = 'To-Do';
const MOST_TODOS = 10;

/** Puts what is due on the to-do list. */
export function useDueTodos(tell: Tell) {
  const exam = useHeldUser()?.selectedExam;
  const [createTodo] = useCreateTodoMutation();
  const { isRunning, run } = useOneAtATime();
  const isInFront = useIsInFront();
  /** Those of a try that failed in part: the next one makes the others. */
  const made = useRef(new Set<string>());

  const addTodos = (due: PlanItem[], dueDate: string) =>
    run(async () => {
      if (!due.length) return tell('alert', TITLE, 'Nothing pending for today.');
      const errors = await Promise.all(
        due.slice(0, MOST_TODOS).map(async (item) => {
          const { mainTopic, topic, subTopic } = item;
          const key = `${dueDate} ${unitKeyOf(item)}`;
          if (made.current.has(key)) return;
          const { error } = await createTodo({
            text: `${subTopic || topic} — ${mainTopic}`,
            exam: exam?.title || exam?.name || '',
            priority: 'high',
            dueDate,
          });
          if (!error) made.current.add(key);
          return error;
        }),
      );
      // Of another user or exam by now.
      if (errors.some(wasLetGo)) return;
      const failed = errors.find((error) => error !== undefined);
      if (failed) {
        return tell('error', TITLE, notDoneMessage(failed, "Couldn't add to to-do list"));
      }
      made.current.clear();
      if (isInFront()) tell('success', TITLE, "Today's syllabus added to your to-do list");
    });
  return { addTodos, isAddingTodos: isRunning };
}
