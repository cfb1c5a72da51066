import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { BookmarkNote } from '../api/shapes/bookmarks';
import type { BookmarkOp } from '../api/shapes/quiz';
import { onForeground } from '../core/onForeground';
import { confirmCardRemoval } from './confirmCardRemoval';
import { useAttemptQueue } from './useAttemptQueue';
import { useItemBookmarks } from './useItemBookmarks';

/** Cards that were saved on this phone and have no note yet. */
const withoutNote = new Set<string>();
// While the app was away, notes may have been written on another phone.
onForeground(() => withoutNote.clear());

const keyOf = ({ userId, questionId }: Pick<BookmarkNote, 'userId' | 'questionId'>) =>
  `${userId} ${questionId}`;

/** To be called before a note is sent. */
export const expectNote = (note: BookmarkNote) => withoutNote.delete(keyOf(note));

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
    /** `note`: the user's own on a saved card; undefined if it isn't known. */
    flip(op: BookmarkOp, asLoaded: boolean | undefined, note: string | undefined): void {
      const isThis = ({ questionId }: BookmarkOp) => questionId === op.questionId;
      if (removals.pending().bookmarkOps.some(isThis)) return remove(op, asLoaded);
      if (isBookmarked(op.questionId, asLoaded)) {
        const isKnown = note !== undefined || withoutNote.has(keyOf(op));
        const notes = note?.trim() ? 1 : 0;
        return confirmCardRemoval(1, isKnown ? notes : undefined, () => remove(op, asLoaded));
      }
      // If that isn't known, it may have been saved before, with a note.
      if (asLoaded !== undefined) withoutNote.add(keyOf(op));
      save(op, asLoaded);
      saves.drainQuietly();
      // Resends what neither the service nor a full phone has taken.
      saves.scheduleFlush();
    },
  };
}
