import { useState } from 'react';
import { bookmarkApi } from '../../../../api/bookmarkApi';
import { useJustChanged } from '../../../../core/doubleTap';
import { pluralize } from '../../../../core/pluralize';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { confirmCardRemoval } from '../../../../questions/confirmCardRemoval';
import type { ShowToast } from '../../../../ui/Toast';
import { itemIdOf, type BookmarkEntry } from '../useBookmarkedRows';
import type { PagedList } from '../usePagedRows';
import { useRemoval } from '../useRemoval';
import { bookmarkOpOf } from './flashNotes';
import type { useCardNotes } from './useCardNotes';

function removeCard(entry: BookmarkEntry, user: string) {
  const flip = { ...bookmarkOpOf(entry, user), isSaved: false };
  return bookmarkApi.endpoints.toggleBookmark.initiate(flip, { track: false });
}

/** Removes cards: one by its own button, or all selected ones. `selected` is null unless the user is selecting. */
export function useCardRemoval(
  paged: PagedList<BookmarkEntry>,
  shown: BookmarkEntry[],
  notes: ReturnType<typeof useCardNotes>,
  showToast: ShowToast,
) {
  'use memo'; // For the screen, which skips unchanged cards.
  const remove = useRemoval(paged, removeCard, showToast);
  const [selected, setSelected] = useState<ReadonlySet<string> | null>(null);
  // When the service refuses a removal, the cards are selected again by themselves. A tap that is already on its way to
  // a card's own button must not change the selection.
  const [refusals, setRefusals] = useState(0);
  const hasJustReturned = useJustChanged(refusals);
  const chosen = shown.filter((entry) => selected?.has(itemIdOf(entry)));

  function select(id: string) {
    if (hasJustReturned) return;
    setSelected((last) => {
      const next = new Set(last);
      if (!next.delete(id)) next.add(id);
      return next;
    });
  }

  const confirmRemoval = (entries: BookmarkEntry[], onConfirm: () => void) =>
    confirmCardRemoval(entries.length, entries.filter(notes.hasNote).length, onConfirm);

  async function removeCards(entries: BookmarkEntry[], refused: string) {
    // Leaving the screen needs no confirmation for text that is no longer shown.
    for (const entry of entries) notes.markUnsaved(itemIdOf(entry), false);
    const result = await remove(entries, refused);
    result?.removed.forEach((entry) => notes.discard(itemIdOf(entry)));
    return result;
  }

  async function removeOne(entry: BookmarkEntry) {
    const result = await removeCards([entry], 'Failed to remove bookmark');
    if (result?.isAll) showToast('Flashcard bookmark removed');
  }

  async function removeChosen() {
    // At once: later, the list would move up under the next tap.
    setSelected(null);
    const result = await removeCards(chosen, 'Some removals failed — please retry');
    if (!result) return;
    if (result.isAll) return showToast(`Removed ${pluralize(result.removed.length, 'bookmark')}`);
    setRefusals((count) => count + 1);
    setSelected((last) => new Set([...(last ?? []), ...chosen.map(itemIdOf)]));
  }

  const onRemove = (entry: BookmarkEntry) => confirmRemoval([entry], () => void removeOne(entry));
  const onRemoveChosen = () => confirmRemoval(chosen, () => void removeChosen());
  const stable = useStableCallbacks({ onRemove });
  return { selected, setSelected, chosen, select, onRemoveChosen, ...stable };
}
