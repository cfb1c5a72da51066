import { useEffect } from 'react';
import { booksApi, isBookmarkedIn } from '../../../../api/booksApi';
import type { BookmarkedChapter } from '../../../../api/shapes/books';
import { createListeners } from '../../../../core/listeners';
import { FORCE_REFETCH } from '../../../../core/requests/baseApi';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { asChangeFailure } from '../../../../core/requests/asChangeFailure';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { currentUserId } from '../../../../core/session/session';
import { useDataName } from '../../../../core/session/useCurrentUser';
import { useReportFailure } from '../../../../core/useReportFailure';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { keepFocusNear } from '../../../../platform/focusInFront';
import type { ShowToast } from '../../../../ui/Toast';
import { PAGE_SIZE } from '../listReading';
import type { PagedList } from '../usePagedRows';
import { chapterId, removing } from './useChapterRows';

const { getStudyBookmarks, getStudyBookmarkStatus, toggleStudyBookmark } = booksApi.endpoints;

// A removal outlasts its screen: the next screen must learn of its failure.
const failed = createListeners<[id: string]>();

/** Removes a chapter's bookmark. The chapter disappears at once: later, it could move others under the next tap. */
export function useRemoveChapter(
  { list, bringBack }: PagedList<BookmarkedChapter>,
  showToast: ShowToast,
) {
  const dispatch = useThunkDispatch();
  const dataName = useDataName();
  const reportFailure = useReportFailure();
  useEffect(() => failed.add((id) => bringBack([id])), [bringBack]);

  /** Resolves to true if the chapter is no longer bookmarked. */
  async function unsave(chapter: BookmarkedChapter): Promise<boolean> {
    const { subTopicId } = chapter;
    // The service only flips the bookmark, and the list can be older than a change in the reader or on another
    // device.
    const status = await dispatch(getStudyBookmarkStatus.initiate({ subTopicId }, FORCE_REFETCH));
    if (status.error) {
      const error = asChangeFailure(status.error);
      reportFailure(error, 'Failed to remove bookmark', () =>
        showToast(failureMessage(error), 'error'),
      );
    }
    // After a failure, `data` may still be an earlier answer.
    if (status.error || !status.data) return false;
    if (!isBookmarkedIn(status.data)) return true;
    const flip = { ...chapter, dataName, isSaved: false };
    // The endpoint itself reports a refusal.
    const { error } = await dispatch(toggleStudyBookmark.initiate(flip, { track: false }));
    return !error;
  }

  async function removeOne(chapter: BookmarkedChapter) {
    const id = chapterId(chapter);
    keepFocusNear();
    const user = currentUserId();
    removing.add(id);
    list.drop(new Set([id]));
    const isGone = await unsave(chapter);
    if (isGone) {
      showToast('Bookmark removed');
      // Updates the phone's offline copy, which still lists the chapter.
      await dispatch(getStudyBookmarks.initiate({ page: 1, limit: PAGE_SIZE }, FORCE_REFETCH));
    }
    removing.delete(id);
    // The next user's list can have the same chapter.
    if (!isGone && currentUserId() === user) failed.call(id);
  }
  return useStableCallbacks({
    remove: (chapter: BookmarkedChapter) => void removeOne(chapter),
  });
}
