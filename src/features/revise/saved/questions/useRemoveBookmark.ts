/*
 * Turns the removal of one bookmark into a request and confirms it with a toast. `useRemoval` does
 * the sending, hiding and reporting of failures; `flipQuestion` only tells it what to send for an
 * entry.
 */
import { questionsApi } from '../../../../api/questionsApi';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { createBookmarkOp } from '../../../../questions/attempts';
import type { ShowToast } from '../../../../ui/Toast';
import type { BookmarkEntry } from '../useBookmarkedRows';
import type { PagedList } from '../usePagedRows';
import { useRemoval } from '../useRemoval';
import { questionOf } from './questionHistory';

const flipQuestion = (entry: BookmarkEntry, user: string) => {
  const op = createBookmarkOp(questionOf(entry), { ...entry.meta }, user);
  return questionsApi.endpoints.saveAttemptsBatch.initiate(
    { attempts: [], bookmarkOps: [{ ...op, isSaved: false }] },
    { track: false },
  );
};

/** Removes bookmarked questions. Without a connection, the change is queued and counts as done. */
export function useRemoveBookmark(paged: PagedList<BookmarkEntry>, showToast: ShowToast) {
  'use memo';
  const remove = useRemoval(paged, flipQuestion, showToast);

  async function removeOne(entry: BookmarkEntry) {
    // The result is null if nothing was sent or the user has changed meanwhile, and a failure has
    // been reported by then, so only a full success is announced here.
    const result = await remove([entry], 'Could not remove bookmark');
    if (result?.isAll) showToast('Bookmark removed');
  }
  return useStableCallbacks({
    remove: (entry: BookmarkEntry) => void removeOne(entry),
  });
}
