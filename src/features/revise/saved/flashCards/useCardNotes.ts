import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { bookmarkApi, useUpdateBookmarkNoteMutation } from '../../../../api/bookmarkApi';
import { createListeners } from '../../../../core/listeners';
import { outcomeOf } from '../../../../core/requests/outcome';
import type { ApiError } from '../../../../core/requests/types';
import { currentUserId } from '../../../../core/session/session';
import { useCurrentUserId } from '../../../../core/session/useCurrentUser';
import type { PagedRows } from '../pagedRows';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';

// By the time a note is saved, another list can be shown, in another order or on a new screen: all lists are
// notified.
const saved = createListeners<[id: string, note: string]>();

const GONE: ApiError = {
  status: 'CUSTOM_ERROR',
  data: { message: 'This card can no longer be changed.' },
};

/** Gives a function that saves the note of a card. It resolves to the error, if any. */
export function useCardNotes(list: PagedRows<BookmarkEntry>) {
  const dispatch = useDispatch();
  const user = useCurrentUserId();
  const [update] = useUpdateBookmarkNoteMutation();
  useEffect(() => saved.add((id, note) => list.change(id, (row) => ({ ...row, note }))), [list]);

  return async (entry: BookmarkEntry, note: string) => {
    if (!entry.question._id) return GONE;
    const id = itemIdOf(entry);
    const change = { userId: user, questionId: id, note, itemType: 'flashcard' } as const;
    const { error } = await outcomeOf(() => update(change));
    if (error) return error;
    // The next user's list can have the same card, which must not get this note.
    if (currentUserId() !== user) return undefined;
    saved.call(id, note);
    // Cached pages still have the old note.
    dispatch(bookmarkApi.util.invalidateTags(['Bookmarks']));
    return undefined;
  };
}
