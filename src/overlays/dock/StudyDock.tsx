import { useState } from 'react';
import { useGetFocusLogsQuery } from '../../api/focusApi';
import { sayRefused } from '../../api/sayIfRefused';
import { useGetStickyNotesQuery, useUpdateStickyNoteMutation } from '../../api/stickyNotesApi';
import { useGetTodosQuery, useUpdateTodoMutation } from '../../api/todoApi';
import { useSingleTap } from '../../core/doubleTap';
import { listOf } from '../../core/fields';
import { kv, tryStore } from '../../core/kv';
import { useRouteName } from '../../core/navigation/useRouteName';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';
import { useHeldRows } from '../../core/useHeldInPlace';
import { PINNED_ASKED } from '../../organisers/tasks';
import { useFocusTimer } from '../../organisers/useFocusTimer';
import { useHeartbeat } from '../../organisers/useHeartbeat';
import { usePhaseEnd } from '../../organisers/usePhaseEnd';
import { useIsDockAway } from '../floatingBottom';
import { DOCK_ROUTES, dockContent } from './dockContent';
import { DockPinnedTasks } from './DockPinnedTasks';
import { DockStickyNote } from './DockStickyNote';
import { DockTimerRow } from './DockTimerRow';
import { StudyDockBubble } from './StudyDockBubble';
import { StudyDockPanel } from './StudyDockPanel';

/** Keeps the focus timer, pinned tasks and pinned notes within reach of every screen. */
export function StudyDock() {
  const owner = userId(useHeldUser());
  return owner ? <OwnDock key={owner} /> : null;
}

/** A choice that the phone remembers. */
function useDockFlag(key: string): [isOn: boolean, set: (isOn: boolean) => void] {
  const [isOn, setOn] = useState(() => kv.getString(key) === '1');
  return [
    isOn,
    (next) => {
      tryStore(() => kv.set(key, next ? '1' : '0'));
      setOn(next);
    },
  ];
}

function OwnDock() {
  const route = useRouteName(DOCK_ROUTES);
  const timer = useFocusTimer();
  useHeartbeat(timer.isRunning, timer.date);

  const noteList = useGetStickyNotesQuery({ pinned: 'true' });
  const taskList = useGetTodosQuery(PINNED_ASKED);
  const notes = listOf(noteList.data?.notes);
  const [isHidden, setHidden] = useDockFlag('study-dock-hidden');
  // A ticked one goes, and the next would come under the finger. One that is unpinned goes at once.
  const { settled, added, hold, asNow } = useHeldRows(listOf(taskList.data?.todos), isHidden);
  const open = [...settled, ...added].filter(({ isCompleted }) => !isCompleted);
  const tasks = open.map(asNow).filter(({ isPinned }) => isPinned);
  // Without heartbeats, the service may have ended the timer: none went out while the app was away, nor
  // does any after a start without a connection until these logs have come.
  usePhaseEnd(useGetFocusLogsQuery(undefined, { refetchOnFocus: timer.isRunning }));

  const [updateTodo] = useUpdateTodoMutation();
  const [updateNote] = useUpdateStickyNoteMutation();
  const unpinTask = useSingleTap((id: string) => void updateTodo({ id, isPinned: false }));
  const unpinNote = useSingleTap((id: string) => void updateNote({ id, isPinned: false }));
  const [isTimerPinned, setTimerPinned] = useDockFlag('study-dock-timer-pinned');
  const [isCollapsed, setCollapsed] = useState(false);
  const isAway = useIsDockAway();

  const content = dockContent({
    route,
    isTimerRunning: timer.isRunning,
    isTimerPinned,
    tasks,
    notes,
  });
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
          onToggle={() =>
            void timer.toggle((error) => {
              if (error) sayRefused(undefined, error);
            })
          }
          onTogglePin={() => setTimerPinned(!isTimerPinned)}
        />
      )}
      {content.showsTasks && (
        <DockPinnedTasks
          tasks={tasks}
          onToggleDone={(task) => {
            const isCompleted = !task.isCompleted;
            hold({ ...task, isCompleted });
            void updateTodo({ id: task._id, isCompleted });
          }}
          onUnpin={(task) => {
            hold({ ...task, isPinned: false });
            unpinTask(task._id);
          }}
        />
      )}
      {content.showsNotes &&
        notes.map((note) => {
          const { _id: id, isCollapsed: isFolded, checklist } = note;
          return (
            <DockStickyNote
              key={id}
              note={note}
              onToggleCollapse={() => void updateNote({ id, isCollapsed: !isFolded })}
              onUnpin={() => unpinNote(id)}
              onToggleItem={(at) => void updateNote({ id, tick: { checklist, at } })}
            />
          );
        })}
    </StudyDockPanel>
  );
}
