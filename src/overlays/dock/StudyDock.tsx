/*
 * Gathers the focus timer, the pinned tasks and the pinned notes of the signed-in user, and shows
 * them in a panel, as a bubble or not at all. Rows pass through a holding step, so that a tapped
 * one stays put, and then through dockContent, which decides by route what is shown and counted. A
 * tap first holds its row and then sends the change; reversed, the row could vanish under a second
 * tap. The heartbeat and the end of a pomodoro are handled here too, so they depend on the dock
 * being mounted, not on its being visible.
 */
import { Fragment, useState } from 'react';
import { sayRefused } from '../../api/sayIfRefused';
import type { StickyNote } from '../../api/shapes/notes';
import type { TodoItem } from '../../api/shapes/organisers';
import { useGetStickyNotesQuery, useUpdateStickyNoteMutation } from '../../api/stickyNotesApi';
import { useGetTodosQuery, useUpdateTodoMutation } from '../../api/todoApi';
import { listOf } from '../../core/fields';
import { kv, tryStore } from '../../core/kv';
import { useRouteName } from '../../core/navigation/useRouteName';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import type { StoredKey } from '../../core/storedKeys';
import { useHeldInPlace, useHeldRows } from '../../core/useHeldInPlace';
import { PINNED_QUERY } from '../../organisers/tasks';
import { useFocusTimer } from '../../organisers/useFocusTimer';
import { useHeartbeat } from '../../organisers/useHeartbeat';
import { useIsDockAway } from '../floatingBottom';
import { DOCK_ROUTES, dockContent } from './dockContent';
import { DockPinnedTasks } from './DockPinnedTasks';
import { DockStickyNote } from './DockStickyNote';
import { DockTimerRow } from './DockTimerRow';
import { PomodoroEnd } from './PomodoroEnd';
import { StudyDockBubble } from './StudyDockBubble';
import { StudyDockPanel } from './StudyDockPanel';

/** Shows the focus timer, pinned tasks and pinned notes above every screen. */
export function StudyDock() {
  // The user id is the key, so another account mounts everything afresh and takes over no held
  // rows or collapsed state.
  const owner = useCurrentUserId();
  if (!owner) return null;
  return (
    <Fragment key={owner}>
      <OwnDock />
      <PomodoroEnd />
    </Fragment>
  );
}

/**
 * A stored switch of the dock. `useStored` would also write when the dock is mounted, at each start and sign-in: then a
 * browser tab that follows another one's sign-in often missed which screens are open there.
 */
function useDockFlag(key: StoredKey): [isOn: boolean, set: (isOn: boolean) => void] {
  // Read once, at mount. Anything but '1', a missing value included, means off.
  const [isOn, setOn] = useState(() => kv.getString(key) === '1');
  return [
    isOn,
    (next) => {
      tryStore(() => kv.set(key, next ? '1' : '0'));
      setOn(next);
    },
  ];
}

/** A row that was ticked or unpinned keeps its place for now: a second tap would hit the next row. */
function useShownRows<Row extends { _id: string; isPinned: boolean; isCompleted?: boolean }>(
  rows: Row[] | undefined,
  isHidden: boolean,
) {
  const { settled, added, hold, asNow } = useHeldRows(listOf(rows), isHidden);
  // Filters the rows as they were when they settled, and only then swaps in their present state.
  // The other way round, a row just ticked would fail the filter and disappear. Notes have no
  // isCompleted, so for them the pin alone decides.
  const wanted = [...settled, ...added].filter((row) => row.isPinned && !row.isCompleted);
  return [wanted.map(asNow), hold] as const;
}

/**
 * Calls its hooks before the first return, so the heartbeat goes on while the dock is empty,
 * hidden or away.
 */
function OwnDock() {
  const route = useRouteName(DOCK_ROUTES);
  const timer = useFocusTimer();
  useHeartbeat(timer.isRunning, timer.date);

  const noteList = useGetStickyNotesQuery({ pinned: 'true' });
  const taskList = useGetTodosQuery(PINNED_QUERY);
  const [isHidden, setHidden] = useDockFlag('study-dock-hidden');
  const [tasks, holdTask] = useShownRows<TodoItem>(taskList.data?.todos, isHidden);
  const [notes, holdNote] = useShownRows<StickyNote>(noteList.data?.notes, isHidden);

  const [updateTodo] = useUpdateTodoMutation();
  const [updateNote] = useUpdateStickyNoteMutation();
  const changeTask = (task: TodoItem, change: Partial<TodoItem>) => {
    // The held copy carries the change, so the row shows it without waiting for the service.
    holdTask({ ...task, ...change });
    void updateTodo({ id: task._id, ...change });
  };
  const pinNote = (note: StickyNote) => {
    const isPinned = !note.isPinned;
    holdNote({ ...note, isPinned });
    void updateNote({ id: note._id, isPinned });
  };
  const [isTimerPinned, setTimerPinned] = useDockFlag('study-dock-timer-pinned');
  // The row keeps its place after a tap: a second tap would hit whatever is below.
  const timerRow = useHeldInPlace(timer.isRunning || isTimerPinned, isHidden);
  const toggleTimer = () => {
    // Held before the timer stops: an unpinned row would otherwise go as soon as isRunning turns
    // false.
    timerRow.hold();
    void timer.toggle((error) => {
      if (error) sayRefused(undefined, error);
    });
  };
  const pinTimer = () => {
    // Unpinning a stopped timer would also remove its row at once.
    timerRow.hold();
    setTimerPinned(!isTimerPinned);
  };
  // Unlike the hidden flag, this isn't stored: the panel is expanded again after each mount.
  const [isCollapsed, setCollapsed] = useState(false);
  const isAway = useIsDockAway();

  // With the timer, one note and two tasks, one of them just ticked, four rows are shown but the
  // count is 3.
  const content = dockContent({
    route,
    hasTimer: timerRow.settled,
    tasks,
    notes,
  });
  // The order matters. An empty dock shows no bubble either, while a hidden one keeps its bubble
  // even where a screen's bar sends the open panel away.
  if (content.isEmpty) return null;
  if (isHidden) return <StudyDockBubble count={content.count} onPress={() => setHidden(false)} />;
  if (isAway) return null;
  return (
    <StudyDockPanel
      isCollapsed={isCollapsed}
      count={content.count}
      onToggleCollapse={() => setCollapsed(!isCollapsed)}
      onHide={() => setHidden(true)}
    >
      {content.showsTimer && (
        <DockTimerRow
          log={timer.log}
          isPinned={isTimerPinned}
          isBusy={timer.isBusy}
          onToggle={toggleTimer}
          onTogglePin={pinTimer}
        />
      )}
      {content.showsTasks && (
        <DockPinnedTasks
          tasks={tasks}
          onToggleDone={(task) => changeTask(task, { isCompleted: !task.isCompleted })}
          onTogglePin={(task) => changeTask(task, { isPinned: !task.isPinned })}
        />
      )}
      {content.showsNotes &&
        notes.map((note) => {
          // Renamed because the dock has an isCollapsed of its own. Folding a note or ticking an
          // item leaves its pin alone, so neither needs a hold.
          const { _id: id, isCollapsed: isFolded, checklist } = note;
          return (
            <DockStickyNote
              key={id}
              note={note}
              onToggleCollapse={() => void updateNote({ id, isCollapsed: !isFolded })}
              onTogglePin={() => pinNote(note)}
              onToggleItem={(at) => void updateNote({ id, tick: { checklist, at } })}
            />
          );
        })}
    </StudyDockPanel>
  );
}
