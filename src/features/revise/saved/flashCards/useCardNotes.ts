import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { bookmarkApi, useUpdateBookmarkNoteMutation } from '../../../../api/bookmarkApi';
import { discardDraft, hasDraft, markSending } from '../../../../core/drafts';
import { textOf } from '../../../../core/fields';
import { createListeners } from '../../../../core/listeners';
import { useUnsavedTextGuard } from '../../../../core/navigation/leaveGuard';
import { failureMessage, notDoneTitle } from '../../../../core/requests/failureMessage';
import { outcomeOf } from '../../../../core/requests/outcome';
import type { ApiError } from '../../../../core/requests/types';
import { currentUserId } from '../../../../core/session/session';
import { useCurrentUserId } from '../../../../core/session/useCurrentUser';
import { useReportFailure } from '../../../../core/useReportFailure';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import type { ShowToast } from '../../../../ui/Toast';
import type { PagedRows } from '../pagedRows';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';
import { flashNoteFormKey } from './FlashNoteCard';

// By the time a note is saved, another list can be shown, in another order or on a new screen: all lists are
// notified.
const saved = createListeners<[id: string, note: string]>();

const GONE: ApiError = {
  status: 'CUSTOM_ERROR',
  data: { message: 'This card can no longer be changed.' },
};

/** Saves the user's notes on flash cards. While a note has unsaved text, the screen asks before it is left. */
export function useCardNotes(list: PagedRows<BookmarkEntry>, showToast: ShowToast) {
  const dispatch = useDispatch();
  const user = useCurrentUserId();
  const [update] = useUpdateBookmarkNoteMutation();
  useEffect(() => saved.add((id, note) => list.change(id, (row) => ({ ...row, note }))), [list]);

  const reportFailure = useReportFailure();
  const [unsaved, setUnsaved] = useState<readonly string[]>([]);
  const discard = (id: string) => discardDraft(user, flashNoteFormKey(id));
  useUnsavedTextGuard({ isUnsaved: unsaved.length > 0, discard: () => unsaved.forEach(discard) });

  const markUnsaved = (id: string, isUnsaved: boolean) =>
    setUnsaved((held) => {
      if (held.includes(id) === isUnsaved) return held;
      return isUnsaved ? [...held, id] : held.filter((other) => other !== id);
    });

  /** Also true for a note that isn't saved yet. */
  const hasNote = (entry: BookmarkEntry) =>
    textOf(entry.note).trim() !== '' || hasDraft(user, flashNoteFormKey(itemIdOf(entry)));

  async function save(entry: BookmarkEntry, note: string) {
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
  }

  async function submitNote(entry: BookmarkEntry, note: string) {
    const id = itemIdOf(entry);
    const sending = markSending(user, flashNoteFormKey(id), true);
    // Leaving the screen needs no confirmation for a note in flight.
    markUnsaved(id, false);
    const error = await save(entry, note);
    if (!error) {
      sending.discard();
      showToast('Note saved');
      return true;
    }
    markUnsaved(id, true);
    // The next user must not see this failure.
    if (!sending.keep() || currentUserId() !== user) return false;
    const title = 'Note not saved';
    reportFailure(error, title, () =>
      showToast(`${notDoneTitle(error, title)}. ${failureMessage(error)}`, 'error'),
    );
    return false;
  }
  return { hasNote, discard, ...useStableCallbacks({ markUnsaved, submitNote }) };
}
