import { useSelector } from 'react-redux';
import type { BookmarkOp } from '../api/shapes/quiz';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import type { AttemptQueue } from './attemptQueue';
import { flipMark, type WithMarks } from './bookmarkMarks';

/** The bookmarks of questions and flash cards. `asLoaded`: the state when an item was loaded, if its list told it. */
export function useItemBookmarks(queue: AttemptQueue) {
  const dispatch = useThunkDispatch<WithMarks>();
  const marks = useSelector((state: WithMarks) => state.bookmarkMarks);
  return {
    isBookmarked: (itemId: string, asLoaded: boolean | undefined): boolean =>
      marks[itemId]?.isBookmarked ?? asLoaded ?? false,
    /** Shown at once; the service learns of it with the queue's next batch. */
    flip(op: BookmarkOp, asLoaded: boolean | undefined): void {
      const { isBookmarked, isUnsure } = dispatch(flipMark(op.questionId, asLoaded));
      queue.flipBookmark({ ...op, isSaved: isBookmarked, isUnsure });
    },
  };
}
