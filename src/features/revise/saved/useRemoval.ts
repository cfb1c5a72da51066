import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useSyncExternalStore } from 'react';
import { createListeners } from '../../../core/listeners';
import { currentOwner, isCurrent } from '../../../core/offline/queueStore';
import type { Outcome } from '../../../core/requests/outcome';
import { sendSeries } from '../../../core/requests/series';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { userId } from '../../../core/session/authSlice';
import { currentUserId } from '../../../core/session/session';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { keepFocusNear } from '../../../platform/focusInFront';
import { setMarks, type WithMarks } from '../../../questions/bookmarkMarks';
import type { PagedRows } from './pagedRows';
import { itemIdOf, type BookmarkEntry } from './useBookmarkedRows';

// A removal outlasts its screen: the next screen must not send it again, and must learn of its result.
let removingIds: ReadonlySet<string> = new Set();
const changed = createListeners();
const failed = createListeners<[ids: string[]]>();

function setRemovingIds(ids: Iterable<string>) {
  removingIds = new Set(ids);
  changed.call();
}

/** The items whose removal is in flight: flipping one now would save it again. */
export const useRemoving = (): ReadonlySet<string> =>
  useSyncExternalStore(changed.add, () => removingIds);

/** Asks the service to flip the bookmark of an entry. */
type Flip = (
  entry: BookmarkEntry,
  userId: string,
) => ThunkAction<PromiseLike<Outcome>, WithMarks, unknown, UnknownAction>;

/**
 * Removes bookmarks. The service only flips them, so an item in `removing`, whose flip is in flight, is never
 * resent.
 */
export function useRemoval(list: PagedRows<BookmarkEntry>, flip: Flip) {
  'use memo';
  const dispatch = useThunkDispatch<WithMarks>();
  const user = userId(useCurrentUser());
  const removing = useRemoving();
  useEffect(() => failed.add((ids) => list.recheck(ids)), [list]);

  /** Resolves to the number of removed items and the failure, if any; to null if no message is needed. */
  async function remove(entries: BookmarkEntry[]) {
    const removable = entries.filter(
      (entry) => entry.question._id && !removingIds.has(itemIdOf(entry)),
    );
    if (!user || !removable.length) return null;
    keepFocusNear();
    const ids = removable.map(itemIdOf);
    setRemovingIds([...removingIds, ...ids]);

    const owner = currentOwner();
    const { done, error } = await sendSeries(removable, (entry) => dispatch(flip(entry, user)));
    const gone = done.map(itemIdOf);

    const mark = { isBookmarked: false, markedAt: Date.now() };
    if (gone.length && isCurrent(owner))
      dispatch(setMarks(Object.fromEntries(gone.map((id) => [id, mark]))));
    const notRemoved = ids.filter((id) => !gone.includes(id));
    if (notRemoved.length) failed.call(notRemoved);
    setRemovingIds([...removingIds].filter((id) => !ids.includes(id)));
    return currentUserId() === user ? { gone: gone.length, failure: error } : null;
  }

  return { removing, remove };
}
