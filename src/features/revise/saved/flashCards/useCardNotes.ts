import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { bookmarkApi, useUpdateBookmarkNoteMutation } from '../../../../api/bookmarkApi';
import { createListeners } from '../../../../core/listeners';
import { failureMessage, notDoneTitle } from '../../../../core/requests/failureMessage';
import { userId } from '../../../../core/session/authSlice';
import { useHeldUser } from '../../../../core/session/useHeldUser';
import type { PagedRows } from '../pagedRows';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';

// By the time a note is saved, another list may have been loaded: in another order, or on a new screen.
const saved = createListeners<[id: string, note: string]>();

/** Saves the user's notes to cards; says why one hasn't been saved, or nothing. */
export function useCardNotes(list: PagedRows<BookmarkEntry>) {
  const dispatch = useDispatch();
  const user = userId(useHeldUser());
  const [update] = useUpdateBookmarkNoteMutation();
  useEffect(() => saved.add((id, note) => list.change(id, (row) => ({ ...row, note }))), [list]);

  return async (entry: BookmarkEntry, note: string): Promise<string> => {
    if (!entry.question._id) return 'This card can no longer be changed.';
    const id = itemIdOf(entry);
    const { error } = await update({ userId: user, questionId: id, note, itemType: 'flashcard' });
    if (error) return `${notDoneTitle(error, 'Note not saved')}. ${failureMessage(error)}`;
    saved.call(id, note);
    // Pages that were kept still have the old one.
    dispatch(bookmarkApi.util.invalidateTags(['Bookmarks']));
    return '';
  };
}
