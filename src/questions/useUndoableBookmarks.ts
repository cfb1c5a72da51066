import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { BookmarkOp } from '../api/shapes/quiz';
import { useAttemptQueue } from './useAttemptQueue';
import { useItemBookmarks } from './useItemBookmarks';

/**
 * The bookmarks of a screen's cards. With a bookmark, the service deletes the user's own note. So removals are sent
 * only when the screen is left: saving a card again before that cancels its removal, and the note stays.
 */
export function useUndoableBookmarks() {
  const saves = useAttemptQueue();
  const removals = useAttemptQueue();
  const { isBookmarked, flip: save } = useItemBookmarks(saves);
  const { flip: remove } = useItemBookmarks(removals);
  useFocusEffect(useCallback(() => removals.drainQuietly, [removals]));

  return {
    isBookmarked,
    flip(op: BookmarkOp, asLoaded: boolean | undefined): void {
      const isThis = ({ questionId }: BookmarkOp) => questionId === op.questionId;
      const isRemoved = removals.pending().bookmarkOps.some(isThis);
      if (isRemoved || isBookmarked(op.questionId, asLoaded)) return remove(op, asLoaded);
      save(op, asLoaded);
      saves.drainQuietly();
      // Resends what neither the service nor a full phone has taken.
      saves.scheduleFlush();
    },
  };
}
