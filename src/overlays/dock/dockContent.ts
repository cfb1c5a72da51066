import type { StickyNote } from '../../api/shapes/notes';
import type { TodoItem } from '../../api/shapes/organisers';

const SIGN_IN_ROUTES = ['Login', 'Register'];

/** Those on which the dock shows less than elsewhere. */
export const DOCK_ROUTES = [...SIGN_IN_ROUTES, 'Focus', 'Todo', 'StickyNotes'];

interface Held {
  route: string | undefined;
  isTimerRunning: boolean;
  isTimerPinned: boolean;
  tasks: readonly TodoItem[];
  notes: readonly StickyNote[];
}

/** What the dock shows on a route. A screen that shows one of its lists itself makes that one go. */
export function dockContent({ route, isTimerRunning, isTimerPinned, tasks, notes }: Held) {
  const showsTimer = (isTimerRunning || isTimerPinned) && route !== 'Focus';
  const showsTasks = tasks.length > 0 && route !== 'Todo';
  const showsNotes = notes.length > 0 && route !== 'StickyNotes';
  return {
    showsTimer,
    showsTasks,
    showsNotes,
    isEmpty: !(showsTimer || showsTasks || showsNotes) || SIGN_IN_ROUTES.includes(route ?? ''),
    // A ticked task stays in sight for a while.
    count:
      Number(showsTimer) + tasks.filter(({ isCompleted }) => !isCompleted).length + notes.length,
  };
}
