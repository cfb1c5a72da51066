import type { StickyNote } from '../../api/shapes/notes';
import type { TodoItem } from '../../api/shapes/organisers';

const SIGN_IN_ROUTES = ['Login', 'Register'];

/** Those on which the dock shows less than elsewhere. */
export const DOCK_ROUTES = [...SIGN_IN_ROUTES, 'Focus', 'Todo', 'StickyNotes'];

interface Held {
  route: string | undefined;
  /** It runs, or is to stay when it doesn't. */
  hasTimer: boolean;
  tasks: readonly TodoItem[];
  notes: readonly StickyNote[];
}

/** What the dock shows on a route. A screen that shows one of its lists itself makes that one go. */
export function dockContent({ route, hasTimer, tasks, notes }: Held) {
  const showsTimer = hasTimer && route !== 'Focus';
  const showsTasks = tasks.length > 0 && route !== 'Todo';
  const showsNotes = notes.length > 0 && route !== 'StickyNotes';
  return {
    showsTimer,
    showsTasks,
    showsNotes,
    isEmpty: !(showsTimer || showsTasks || showsNotes) || SIGN_IN_ROUTES.includes(route ?? ''),
    // Those that were just ticked or unpinned stay in sight for a while.
    count:
      Number(showsTimer) +
      tasks.filter(({ isCompleted, isPinned }) => isPinned && !isCompleted).length +
      notes.filter(({ isPinned }) => isPinned).length,
  };
}
