import type { SerializedError } from '@reduxjs/toolkit';
import type { PlanItem } from '../../api/shapes/study';
import { todoApi, useCreateTodoMutation } from '../../api/todoApi';
import { recordsOf } from '../../core/fields';
import { useIsInFront } from '../../core/navigation/useIsInFront';
import { currentOwner, isCurrent, type WriteOwner } from '../../core/offline/queueStore';
import { ASK_ANEW } from '../../core/requests/baseApi';
import { notDoneMessage, wasAborted } from '../../core/requests/failureMessage';
import { asOfChange } from '../../core/requests/readFirst';
import type { ApiError } from '../../core/requests/types';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { useOneAtATime } from '../../core/useOneAtATime';
import { useSayNotDone } from '../../core/useSayNotDone';
import { addedOn, noteAdded, todoOf, withoutTodo } from './dueTodos';
import type { Tell } from './usePlanActions';

const TITLE = 'To-Do';
const REFUSED = "Couldn't add to to-do list";
const MOST_TODOS = 10;

/** Two screens have the button: what one of them is adding is on the list before the other looks. */
let last: Promise<void> = Promise.resolve();

/** Puts what is due on the to-do list. */
export function useDueTodos(tell: Tell) {
  const selected = useCurrentUser()?.selectedExam;
  const exam = selected?.title || selected?.name || '';
  const dispatch = useThunkDispatch();
  const { initiate } = todoApi.endpoints.getTodos;
  const [createTodo] = useCreateTodoMutation();
  const { isRunning, run } = useOneAtATime();
  const isInFront = useIsInFront();
  const sayNotDone = useSayNotDone();

  const fail = (error: ApiError | SerializedError) =>
    sayNotDone(error, REFUSED, () => tell('error', TITLE, notDoneMessage(error, REFUSED)));

  async function add(due: PlanItem[], today: string, owner: WriteOwner) {
    const list = await dispatch(initiate({ page: 'all' }, ASK_ANEW));
    if (!isCurrent(owner)) return;
    if (list.error) return fail(asOfChange(list.error));
    const absent = withoutTodo(due, recordsOf(list.data?.todos), exam);
    const wasAdded = addedOn(today);
    const isNew = (item: PlanItem) => !wasAdded(item);
    // What was deleted on purpose comes back only when nothing else can be meant.
    const missing = absent.some(isNew) ? absent.filter(isNew) : absent;
    const chosen = missing.slice(0, MOST_TODOS);
    const errors = await Promise.all(
      chosen.map(async (item) => {
        const todo = { ...todoOf(item, exam), priority: 'high', dueDate: today } as const;
        return (await createTodo(todo)).error;
      }),
    );
    // Of another user or exam by now.
    if (errors.some(wasAborted)) return;
    noteAdded(
      chosen.filter((_, index) => !errors[index]),
      today,
    );
    const failed = errors.find((error) => error !== undefined);
    if (failed) return fail(failed);
    if (!isInFront()) return;
    const left = missing.length - chosen.length;
    if (left) tell('success', TITLE, `${due.length - left} of ${due.length} chapters added`);
    else if (chosen.length) tell('success', TITLE, "Today's syllabus added to your to-do list");
    else tell('alert', TITLE, "Today's syllabus is on your to-do list already");
  }

  const addTodos = (due: PlanItem[], today: string) =>
    run(async () => {
      if (!due.length) return tell('alert', TITLE, 'Nothing pending for today.');
      const owner = currentOwner();
      last = last.catch(() => {}).then(() => add(due, today, owner));
      await last;
    });
  return { addTodos, isAddingTodos: isRunning };
}
