import { useEffect } from 'react';
import { booksApi, isBookmarkedIn } from '../../../../api/booksApi';
import type { BookmarkedChapter } from '../../../../api/shapes/books';
import { useSingleTap } from '../../../../core/doubleTap';
import { createListeners } from '../../../../core/listeners';
import { ASK_ANEW } from '../../../../core/requests/baseApi';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { asOfChange } from '../../../../core/requests/readFirst';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { useDataName } from '../../../../core/session/useCurrentUser';
import { useStable } from '../../../../core/useStable';
import { keepFocusNear } from '../../../../platform/focusInFront';
import type { ShowToast } from '../../../../ui/Toast';
import { PAGE_SIZE } from '../listReading';
import type { PagedRows } from '../pagedRows';
import { chapterId, removing } from './useChapterRows';

const { getStudyBookmarks, getStudyBookmarkStatus, toggleStudyBookmark } = booksApi.endpoints;

// A removal goes on when its screen closes: the next one must hear of its failure.
const failed = createListeners<[id: string]>();

/** Takes the bookmark off a chapter, which leaves the list at once: later, the next tap would hit another. */
export function useRemoveChapter(list: PagedRows<BookmarkedChapter>, showToast: ShowToast) {
  const dispatch = useThunkDispatch();
  const dataName = useDataName();
  useEffect(() => failed.add((id) => list.doubt([id])), [list]);

  /** Whether it is gone. */
  async function unsave(chapter: BookmarkedChapter): Promise<boolean> {
    const { subTopicId } = chapter;
    // The service only flips, and the list can be older than what was done in the reader or elsewhere.
    const status = await dispatch(getStudyBookmarkStatus.initiate({ subTopicId }, ASK_ANEW));
    if (status.error) showToast(failureMessage(asOfChange(status.error)), 'error');
    if (!status.data) return false;
    if (!isBookmarkedIn(status.data)) return true;
    const flip = { ...chapter, dataName, isSaved: false };
    // What is refused is told wherever a bookmark is flipped.
    const { error } = await dispatch(toggleStudyBookmark.initiate(flip, { track: false }));
    return !error;
  }

  async function removeOne(chapter: BookmarkedChapter) {
    const id = chapterId(chapter);
    keepFocusNear();
    removing.add(id);
    list.drop(new Set([id]));
    const isGone = await unsave(chapter);
    if (isGone) {
      showToast('Bookmark removed');
      // What the phone keeps for times offline still lists it.
      await dispatch(getStudyBookmarks.initiate({ page: 1, limit: PAGE_SIZE }, ASK_ANEW));
    }
    removing.delete(id);
    if (!isGone) failed.call(id);
  }
  return useStable({
    // The next chapter has come under the finger by the second half of a double tap.
    remove: useSingleTap((chapter: BookmarkedChapter) => void removeOne(chapter)),
  });
}
