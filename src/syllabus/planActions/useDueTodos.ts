/*
 * Puts due chapters on the to-do list. A run fetches the list, picks the chapters without a task,
 * creates a limited number of tasks at once, stores which of them succeeded and reports a single
 * result. Runs of different screens queue on one shared promise.
 */
import type { SerializedError } from '@reduxjs/toolkit';
import type { PlanItem } from '../../api/shapes/study';
import { todoApi, useCreateTodoMutation } from '../../api/todoApi';
import { recordsOf } from '../../core/fields';
import { useUncoveredCheck } from '../../core/navigation/useUncoveredCheck';
import { currentOwner, isCurrent, type WriteOwner } from '../../core/offline/queueStore';
import { FORCE_REFETCH } from '../../core/requests/baseApi';
import { notDoneMessage, wasAborted } from '../../core/requests/failureMessage';
import { asChangeFailure } from '../../core/requests/asChangeFailure';
import type { ApiError } from '../../core/requests/types';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { useOneAtATime } from '../../core/useOneAtATime';
import { useReportFailure } from '../../core/useReportFailure';
import { wasAddedOn, saveAdded, todoExamOf, todoOf, withoutTodo } from './dueTodos';
import type { ShowMessage } from './usePlanActions';

const TITLE = 'To-Do';
const REFUSED = "Couldn't add to to-do list";
const MAX_TODOS = 10;

/**
 * Two screens have the button. Runs wait for each other, so that the second one finds the tasks of the
 * first.
 */
let lastRun: Promise<void> = Promise.resolve();

/** Adds chapters that are due to the to-do list. */
export function useDueTodos(showMessage: ShowMessage) {
  const exam = todoExamOf(useCurrentUser());
  const dispatch = useThunkDispatch();
  const { initiate } = todoApi.endpoints.getTodos;
  const [createTodo] = useCreateTodoMutation();
  const { isRunning, run } = useOneAtATime();
  const isUncovered = useUncoveredCheck();
  const reportFailure = useReportFailure();

  const showFailure = (error: ApiError | SerializedError) =>
    reportFailure(error, REFUSED, () =>
      showMessage('error', TITLE, notDoneMessage(error, REFUSED)),
    );

  async function add(due: PlanItem[], today: string, owner: WriteOwner) {
    // Fetched anew and in full: a task missing from a cached list or a single page would be
    // created a second time.
    const list = await dispatch(initiate({ page: 'all' }, FORCE_REFETCH));
    // Comes before the error check, so that a failure isn't shown to the next user.
    if (!isCurrent(owner)) return;
    if (list.error) return showFailure(asChangeFailure(list.error));
    const missing = withoutTodo(due, recordsOf(list.data?.todos), exam);
    const wasAdded = wasAddedOn(today);
    const isNew = (item: PlanItem) => !wasAdded(item);
    // Chapters whose task the user deleted today are added again only if no others are missing.
    const toAdd = missing.some(isNew) ? missing.filter(isNew) : missing;
    const chosen = toAdd.slice(0, MAX_TODOS);
    // `createTodo` resolves with an error instead of rejecting, so one failure doesn't hide the
    // other results. Each entry belongs to the chosen chapter at the same index.
    const errors = await Promise.all(
      chosen.map(async (item) => {
        const todo = { ...todoOf(item, exam), priority: 'high', dueDate: today } as const;
        return (await createTodo(todo)).error;
      }),
    );
    // Aborted: another user or exam is current by now.
    if (errors.some(wasAborted)) return;
    // Stored before a failure is reported, as the other tasks exist by then. Failed chapters are
    // left out and so still count as new at the next press.
    saveAdded(
      chosen.filter((_, index) => !errors[index]),
      today,
    );
    const failed = errors.find((error) => error !== undefined);
    if (failed) return showFailure(failed);
    // Only good news is dropped when the screen is covered: failures have been reported above.
    if (!isUncovered()) return;
    // With 25 chapters due and 3 on the list, 22 are missing and 10 are chosen. That omits 12, so
    // the message says 13 of 25.
    const omitted = toAdd.length - chosen.length;
    if (omitted)
      showMessage('success', TITLE, `${due.length - omitted} of ${due.length} chapters added`);
    else if (chosen.length)
      showMessage('success', TITLE, "Today's syllabus added to your to-do list");
    else showMessage('alert', TITLE, "Today's syllabus is on your to-do list already");
  }

  const addTodos = (due: PlanItem[], today: string) =>
    run(async () => {
      if (!due.length) return showMessage('alert', TITLE, 'Nothing pending for today.');
      // Taken before queueing, as the user may change while an earlier run is still going.
      const owner = currentOwner();
      // The `catch` is for the previous run only: its failure must not block this one, while a
      // failure of this run still reaches the `await` below.
      lastRun = lastRun.catch(() => {}).then(() => add(due, today, owner));
      await lastRun;
    });
  return { addTodos, isAddingTodos: isRunning };
}
