import { useSyncExternalStore } from 'react';
import { createListeners } from '../../../core/listeners';
import { currentUserId } from '../../../core/session/session';
import { isUnsaved, type WithMarks } from '../../../questions/bookmarkMarks';

const NONE: ReadonlySet<string> = new Set();
// A removal outlasts its screen: the next one must neither show the item nor send its removal again. By user,
// because everybody's saved cards have the same ids.
const idsByUser = new Map<string, ReadonlySet<string>>();
const changed = createListeners();

/** The current user's items whose removal is in flight. */
export const removingIds = (): ReadonlySet<string> => idsByUser.get(currentUserId()) ?? NONE;

export const useRemoving = (): ReadonlySet<string> =>
  useSyncExternalStore(changed.add, removingIds);

export function setRemoving(user: string, ids: readonly string[], isRemoving: boolean): void {
  const others = [...(idsByUser.get(user) ?? NONE)].filter((id) => !ids.includes(id));
  idsByUser.set(user, new Set(isRemoving ? [...others, ...ids] : others));
  changed.call();
}

/** Whether an item is no longer dealt, though the service may still list it. */
export const isRemoved = (state: WithMarks, itemId: string): boolean =>
  removingIds().has(itemId) || isUnsaved(state, itemId);
