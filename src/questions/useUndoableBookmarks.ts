import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useStore } from 'react-redux';
import type { BookmarkOp } from '../api/shapes/quiz';
import { onForeground } from '../core/onForeground';
import { isUnsaved, type WithMarks } from './bookmarkMarks';
import { confirmCardRemoval } from './confirmCardRemoval';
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
  const store = useStore<WithMarks>();
  // `saved`: the cards saved a moment ago, which have no note yet. Elsewhere in the app, or on another phone, people write
  // some. On the first visit, the notes that the screen has loaded are known, too.
  const visit = useRef({ isFirst: true, saved: new Set<string>() });
  useFocusEffect(
    useCallback(() => {
      const stop = onForeground(() => visit.current.saved.clear());
      return () => {
        stop();
        visit.current = { isFirst: false, saved: new Set() };
        removals.drainQuietly();
      };
    }, [removals]),
  );

  return {
    isBookmarked,
    /** `note`: the user's own on a saved card, as the screen has loaded it; undefined if it isn't known. */
    flip(op: BookmarkOp, asLoaded: boolean | undefined, note?: string): void {
      const id = op.questionId;
      const { isFirst, saved } = visit.current;
      if (removals.pending().bookmarkOps.some(({ questionId }) => questionId === id)) {
        return remove(op, asLoaded);
      }
      if (isBookmarked(id, asLoaded)) {
        const isKnown = saved.has(id) || op.itemType === 'mcq' || (isFirst && note === '');
        return confirmCardRemoval(1, isKnown ? 0 : note ? 1 : undefined, () => {
          // Meanwhile, the service may have told that another phone has removed it: a flip would save it again.
          if (!isUnsaved(store.getState(), id)) remove(op, asLoaded);
        });
      }
      // If that isn't known, it may have been saved before, with a note.
      if (asLoaded !== undefined) saved.add(id);
      save(op, asLoaded);
      saves.drainQuietly();
      // Resends what neither the service nor a full phone has taken.
      saves.scheduleFlush();
    },
  };
}
