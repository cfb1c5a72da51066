/*
 * Tracks which cards have unsaved note text and takes a note through its submission. The ids in
 * `unsaved` drive the question on leaving the screen, while the texts themselves are kept as
 * drafts under the user and the card. A submission takes its card off that list while it runs;
 * success discards the draft, and failure puts the card back.
 */
import { useState } from 'react';
import { discardDraft, hasDraft, markSending } from '../../../../core/drafts';
import { textOf } from '../../../../core/fields';
import { useUnsavedTextGuard } from '../../../../core/navigation/leaveGuard';
import { failureMessage, notDoneTitle } from '../../../../core/requests/failureMessage';
import { userId } from '../../../../core/session/authSlice';
import { currentUserId } from '../../../../core/session/session';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { useReportFailure } from '../../../../core/useReportFailure';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import type { ShowToast } from '../../../../ui/Toast';
import type { PagedRows } from '../pagedRows';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';
import { flashNoteFormKey } from './FlashNoteCard';
import { useCardNotes } from './useCardNotes';

/** The notes that the user writes on cards. Leaving the screen asks about unsaved text. */
export function useNoteDrafts(list: PagedRows<BookmarkEntry>, showToast: ShowToast) {
  const user = userId(useCurrentUser());
  const saveNote = useCardNotes(list);
  const reportFailure = useReportFailure();
  // Ids of cards, each at most once, as `markUnsaved` adds an id only when it is absent.
  const [unsaved, setUnsaved] = useState<readonly string[]>([]);
  const discard = (id: string) => discardDraft(user, flashNoteFormKey(id));
  useUnsavedTextGuard({ isUnsaved: unsaved.length > 0, discard: () => unsaved.forEach(discard) });

  const markUnsaved = (id: string, isUnsaved: boolean) =>
    setUnsaved((held) => {
      // Returning the same array makes React skip the update. With "a" held, marking "a" as
      // unsaved again changes nothing, so this can be called on every keystroke.
      if (held.includes(id) === isUnsaved) return held;
      return isUnsaved ? [...held, id] : held.filter((other) => other !== id);
    });

  /** Also true for a note that isn't saved yet. */
  const hasNote = (entry: BookmarkEntry) =>
    textOf(entry.note).trim() !== '' || hasDraft(user, flashNoteFormKey(itemIdOf(entry)));

  async function submitNote(entry: BookmarkEntry, note: string) {
    const id = itemIdOf(entry);
    const sending = markSending(user, flashNoteFormKey(id), true);
    // Leaving the screen needs no confirmation for a note in flight.
    markUnsaved(id, false);
    const error = await saveNote(entry, note);
    if (!error) {
      sending.discard();
      showToast('Note saved');
      return true;
    }
    // Comes before the early return below, so the text stays guarded even when no failure is
    // shown.
    markUnsaved(id, true);
    // The next user must not see this failure.
    if (!sending.keep() || currentUserId() !== user) return false;
    const title = 'Note not saved';
    reportFailure(error, title, () =>
      showToast(`${notDoneTitle(error, title)}. ${failureMessage(error)}`, 'error'),
    );
    // Failure is reported by this result and a toast, not by a rejected promise.
    return false;
  }
  return { hasNote, discard, ...useStableCallbacks({ markUnsaved, submitNote }) };
}
