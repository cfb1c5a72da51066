import { useSyncExternalStore } from 'react';
import { booksApi, isBookmarkedIn } from '../../../../api/booksApi';
import type { BookmarkedChapter } from '../../../../api/shapes/books';
import { useSingleTap } from '../../../../core/doubleTap';
import { createListeners } from '../../../../core/listeners';
import { ASK_ANEW } from '../../../../core/requests/baseApi';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { useDataName } from '../../../../core/session/useHeldUser';
import { useStable } from '../../../../core/useStable';
import { keepFocusNear } from '../../../../platform/focusInFront';
import type { ShowToast } from '../../../../ui/Toast';
import { PAGE_SIZE } from '../listReading';
import type { PagedRows } from '../pagedRows';
import { chapterId } from './useChapterRows';

const { getStudyBookmarks, getStudyBookmarkStatus, toggleStudyBookmark } = booksApi.endpoints;

// A removal goes on when its screen closes: sent once more meanwhile, it would bring the bookmark back.
let underWay: readonly string[] = [];
const changed = createListeners();
function setUnderWay(ids: string[]) {
  underWay = ids;
  changed.call();
}

/** Takes the bookmark off chapters; `removing` names those on their way. */
export function useRemoveChapter(list: PagedRows<BookmarkedChapter>, showToast: ShowToast) {
  const dispatch = useThunkDispatch();
  const dataName = useDataName();
  const removing = useSyncExternalStore(changed.add, () => underWay);

  /** Whether it is gone. */
  async function unsave(chapter: BookmarkedChapter): Promise<boolean> {
    const { subTopicId } = chapter;
    // The service only flips, and the list can be older than what was done in the reader or elsewhere.
    const status = await dispatch(getStudyBookmarkStatus.initiate({ subTopicId }, ASK_ANEW));
    if (status.error) showToast(failureMessage(status.error as never), 'error');
    if (!status.data) return false;
    if (!isBookmarkedIn(status.data)) return true;
    const flip = { ...chapter, dataName, isSaved: false };
    // What is refused is told wherever a bookmark is flipped.
    const { error } = await dispatch(toggleStudyBookmark.initiate(flip, { track: false }));
    return !error;
  }

  async function removeOne(chapter: BookmarkedChapter) {
    const id = chapterId(chapter);
    if (underWay.includes(id)) return;
    keepFocusNear();
    setUnderWay([...underWay, id]);
    const isGone = await unsave(chapter);
    setUnderWay(underWay.filter((one) => one !== id));
    if (!isGone) return list.doubt([id]);
    list.drop(new Set([id]));
    // What the phone keeps for times offline still lists it.
    void dispatch(getStudyBookmarks.initiate({ page: 1, limit: PAGE_SIZE }, ASK_ANEW));
    showToast('Bookmark removed');
  }
  // The next chapter may have come under the finger by the second half of a double tap.
  const actions = useStable({
    remove: useSingleTap((chapter: BookmarkedChapter) => void removeOne(chapter)),
  });
  return { removing, ...actions };
}
