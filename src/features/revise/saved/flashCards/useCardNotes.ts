import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { bookmarkApi, useUpdateBookmarkNoteMutation } from '../../../../api/bookmarkApi';
import { createListeners } from '../../../../core/listeners';
import { outcomeOf } from '../../../../core/requests/outcome';
import type { ApiError } from '../../../../core/requests/types';
import { userId } from '../../../../core/session/authSlice';
import { currentUserId } from '../../../../core/session/session';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import type { PagedRows } from '../pagedRows';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';

// By the time a note is saved, another list may have been loaded: in another order, or on a new screen.
const saved = createListeners<[id: string, note: string]>();

const GONE: ApiError = {
  status: 'CUSTOM_ERROR',
  data: { message: 'This card can no longer be changed.' },
};

/** Saves the user's notes to cards; gives the error of one that hasn't been saved. */
export function useCardNotes(list: PagedRows<BookmarkEntry>) {
  const dispatch = useDispatch();
  const user = userId(useCurrentUser());
  const [update] = useUpdateBookmarkNoteMutation();
  useEffect(() => saved.add((id, note) => list.change(id, (row) => ({ ...row, note }))), [list]);

  return async (entry: BookmarkEntry, note: string) => {
    if (!entry.question._id) return GONE;
    const id = itemIdOf(entry);
    const change = { userId: user, questionId: id, note, itemType: 'flashcard' } as const;
    const { error } = await outcomeOf(() => update(change));
    if (error) return error;
    // The next user may have saved the same card.
    if (currentUserId() !== user) return undefined;
    saved.call(id, note);
    // Pages that were kept still have the old one.
    dispatch(bookmarkApi.util.invalidateTags(['Bookmarks']));
    return undefined;
  };
}
