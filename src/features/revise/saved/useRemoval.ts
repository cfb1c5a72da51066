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

// A removal goes on when its screen closes: the next one must neither send it again nor miss its end.
let underWay: ReadonlySet<string> = new Set();
const changed = createListeners();
const failed = createListeners<[ids: string[]]>();

function setUnderWay(ids: Iterable<string>) {
  underWay = new Set(ids);
  changed.call();
}

/** The items that are being taken out of the saved ones: nobody else may flip them meanwhile. */
export const useRemoving = (): ReadonlySet<string> =>
  useSyncExternalStore(changed.add, () => underWay);

/** Asks the service to flip the bookmark of an entry. */
type Flip = (
  entry: BookmarkEntry,
  userId: string,
) => ThunkAction<PromiseLike<Outcome>, WithMarks, unknown, UnknownAction>;

/**
 * Takes items out of the saved ones; `removing` names those on their way. The service only flips
 * bookmarks, so none is sent twice.
 */
export function useRemoval(list: PagedRows<BookmarkEntry>, flip: Flip) {
  'use memo';
  const dispatch = useThunkDispatch<WithMarks>();
  const user = userId(useCurrentUser());
  const removing = useRemoving();
  useEffect(() => failed.add((ids) => list.doubt(ids)), [list]);

  /** How many are gone, and why the others aren't; null when there is nothing to say. */
  async function remove(entries: BookmarkEntry[]) {
    const taken = entries.filter((entry) => entry.question._id && !underWay.has(itemIdOf(entry)));
    if (!user || !taken.length) return null;
    keepFocusNear();
    const ids = taken.map(itemIdOf);
    setUnderWay([...underWay, ...ids]);

    const owner = currentOwner();
    const { done, error } = await sendSeries(taken, (entry) => dispatch(flip(entry, user)));
    const gone = done.map(itemIdOf);

    const mark = { isBookmarked: false, markedAt: Date.now() };
    if (gone.length && isCurrent(owner))
      dispatch(setMarks(Object.fromEntries(gone.map((id) => [id, mark]))));
    const left = ids.filter((id) => !gone.includes(id));
    if (left.length) failed.call(left);
    setUnderWay([...underWay].filter((id) => !ids.includes(id)));
    // Whoever has signed in since has nothing to do with it.
    return currentUserId() === user ? { gone: gone.length, failure: error } : null;
  }

  return { removing, remove };
}
