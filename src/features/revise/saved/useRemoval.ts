import { useEffect } from 'react';
import { createListeners } from '../../../core/listeners';
import { currentOwner, isCurrent } from '../../../core/offline/queueStore';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import type { Outcome } from '../../../core/requests/outcome';
import { sendSeries } from '../../../core/requests/series';
import { useThunkDispatch, type AppThunk } from '../../../core/requests/useThunkDispatch';
import { currentUserId } from '../../../core/session/session';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { useReportFailure } from '../../../core/useReportFailure';
import { keepFocusNear } from '../../../platform/focusInFront';
import { setMarks, type WithMarks } from '../../../questions/bookmarkMarks';
import type { ShowToast } from '../../../ui/Toast';
import { removingIds, setRemoving } from './removing';
import { itemIdOf, type BookmarkEntry } from './useBookmarkedRows';
import type { PagedList } from './usePagedRows';

// A removal outlasts its screen: the next screen must learn of its failure.
const failed = createListeners<[ids: string[]]>();

/** Asks the service to flip the bookmark of an entry. */
type Flip = (entry: BookmarkEntry, userId: string) => AppThunk<PromiseLike<Outcome>, WithMarks>;

/**
 * Removes bookmarks. Their rows disappear at once: later, they could move others under the next tap. The service only
 * flips bookmarks, so a removal in flight is never sent again.
 */
export function useRemoval(
  { bringBack }: PagedList<BookmarkEntry>,
  flip: Flip,
  showToast: ShowToast,
) {
  'use memo';
  const dispatch = useThunkDispatch<WithMarks>();
  const user = useCurrentUserId();
  const reportFailure = useReportFailure();
  useEffect(() => failed.add(bringBack), [bringBack]);

  /**
   * Reports a failure itself, under the title `refused`. Resolves to the removed items and whether that is all of them;
   * to null if no message is needed.
   */
  return async function remove(entries: BookmarkEntry[], refused: string) {
    const removable = entries.filter(
      (entry) => entry.question._id && !removingIds().has(itemIdOf(entry)),
    );
    if (!user || !removable.length) return null;
    keepFocusNear();
    const ids = removable.map(itemIdOf);
    setRemoving(user, ids, true);

    const owner = currentOwner();
    const { done, error } = await sendSeries(removable, (entry) => dispatch(flip(entry, user)));
    const gone = done.map(itemIdOf);

    const mark = { isBookmarked: false, markedAt: Date.now() };
    if (gone.length && isCurrent(owner))
      dispatch(setMarks(Object.fromEntries(gone.map((id) => [id, mark]))));
    const notRemoved = ids.filter((id) => !gone.includes(id));
    // The next user's list has cards with the same ids.
    if (notRemoved.length && currentUserId() === user) failed.call(notRemoved);
    setRemoving(user, ids, false);
    if (currentUserId() !== user) return null;
    if (error)
      reportFailure(error, refused, () => showToast(notDoneMessage(error, refused), 'error'));
    return { removed: done, isAll: !error };
  };
}
