import type { StickyNote } from '../../api/shapes/notes';
import type { TodoItem } from '../../api/shapes/organisers';

const SIGN_IN_ROUTES = ['Login', 'Register'];

/** The routes on which the dock shows less than elsewhere. */
export const DOCK_ROUTES = [...SIGN_IN_ROUTES, 'Focus', 'Todo', 'StickyNotes'];

interface DockState {
  route: string | undefined;
  /** The timer is running, or pinned. */
  hasTimer: boolean;
  tasks: readonly TodoItem[];
  notes: readonly StickyNote[];
}

/** What the dock shows on a route: it leaves out what the screen itself shows. */
export function dockContent({ route, hasTimer, tasks, notes }: DockState) {
  const showsTimer = hasTimer && route !== 'Focus';
  const showsTasks = tasks.length > 0 && route !== 'Todo';
  const showsNotes = notes.length > 0 && route !== 'StickyNotes';
  return {
    showsTimer,
    showsTasks,
    showsNotes,
    isEmpty: !(showsTimer || showsTasks || showsNotes) || SIGN_IN_ROUTES.includes(route ?? ''),
    // Tasks and notes that were just ticked or unpinned are still shown, but don't count.
    count:
      Number(showsTimer) +
      tasks.filter(({ isCompleted, isPinned }) => isPinned && !isCompleted).length +
      notes.filter(({ isPinned }) => isPinned).length,
  };
}
