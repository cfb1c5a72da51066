/*
 * Renders the task screen, where one switch chooses between the list, the week and the month. The
 * list receives the whole set of actions, while the other two views take their tasks from
 * `AllTasks` and get only adding and toggling. The chosen view and the editor state live here, so
 * one capture sheet and one toast serve all three views. A tap comes back through the callbacks,
 * which open the sheet, send an update or ask for confirmation before a deletion.
 */
import { useState } from 'react';
import type { TodoItem } from '../../../api/shapes/organisers';
import { useDeleteTodoMutation, useUpdateTodoMutation } from '../../../api/todoApi';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { dialog } from '../../../core/dialog';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { QuickCaptureSheet } from '../../../overlays/capture/QuickCaptureSheet';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { IconButton } from '../../../ui/IconButton';
import { featherIcon } from '../../../ui/icons';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { Segments } from '../../../ui/Segments';
import { useToast } from '../../../ui/Toast';
import { AllTasks } from './AllTasks';
import { groupByDate } from './taskRules';
import { TodoList } from './TodoList';
import { TodoMonthCalendar } from './TodoMonthCalendar';
import { TodoWeekPlanner } from './TodoWeekPlanner';

const TasksIcon = featherIcon('check-square');

/**
 * `as const` keeps the literal values, from which the type of `view` is derived: a misspelt view
 * won't compile.
 */
const VIEWS = [
  { value: 'list', label: 'List', icon: featherIcon('list') },
  { value: 'planner', label: 'Planner', icon: featherIcon('columns') },
  { value: 'calendar', label: 'Calendar', icon: featherIcon('calendar') },
] as const;

interface Editor {
  isOpen: boolean;
  todo?: TodoItem;
  /** The due day of a new task. */
  day?: string;
}

/** The user's tasks, as a list, a week and a month. */
export function TodoScreen() {
  const [view, setView] = useState<(typeof VIEWS)[number]['value']>('list');
  const [editor, setEditor] = useState<Editor>({ isOpen: false });
  const { toast, showToast } = useToast();
  const [update] = useUpdateTodoMutation();
  const [remove] = useDeleteTodoMutation();
  const untilRead = useAwaitRefetch();

  // A failure arrives as `error` in the result and ends the function early, so the success toast
  // can't follow it. That toast also waits for `untilRead`.
  async function removeTask(id: string) {
    const { error } = await remove(id);
    if (error) return showToast(notDoneMessage(error, 'Failed to delete task'), 'error');
    await untilRead('getTodos');
    showToast('Task deleted');
  }

  const { onAdd, ...actions } = useStableCallbacks({
    onAdd: (day?: string) => setEditor({ isOpen: true, day }),
    onEdit: (todo: TodoItem) => setEditor({ isOpen: true, todo }),
    // Sends the opposite of the state in the task it is given, so views must pass the task as it
    // was before the tap.
    onToggle: ({ _id: id, isCompleted }: TodoItem) =>
      void update({ id, isCompleted: !isCompleted }),
    onPinToggle: ({ _id: id, isPinned }: TodoItem) => void update({ id, isPinned: !isPinned }),
    onDelete: ({ _id: id }: TodoItem) =>
      dialog.confirm({
        title: 'Delete task?',
        message: "This can't be undone.",
        confirmLabel: 'Delete',
        variant: 'danger',
        icon: 'trash-2',
        onConfirm: () => removeTask(id),
      }),
  });

  const head = <Segments label="View" options={VIEWS} value={view} onChange={setView} />;
  return (
    <AboveKeyboard>
      <ScreenHeader
        title="My Tasks"
        subtitle="Manage your daily goals and revision tasks"
        icon={TasksIcon}
      >
        <IconButton icon="plus" label="New task" onPress={() => onAdd()} />
      </ScreenHeader>
      {view === 'list' && <TodoList head={head} onAdd={onAdd} {...actions} />}
      {view !== 'list' && (
        <AllTasks head={head}>
          {(todos) => {
            // Both views take the same props. React sees two component types here, so switching
            // between them starts the new one with fresh state.
            const TodoView = view === 'planner' ? TodoWeekPlanner : TodoMonthCalendar;
            return (
              <TodoView
                todos={todos}
                groups={groupByDate(todos)}
                onAddTask={onAdd}
                onToggle={actions.onToggle}
              />
            );
          }}
        </AllTasks>
      )}
      <QuickCaptureSheet
        visible={editor.isOpen}
        existingTodo={editor.todo}
        initialDueDate={editor.day}
        // The sheet keeps its content while it fades out.
        onClose={() => setEditor({ ...editor, isOpen: false })}
      />
      <ScreenToast toast={toast} />
    </AboveKeyboard>
  );
}
