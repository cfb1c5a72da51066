/*
 * Loads bookmarked questions for a practice and opens them as a deck, unless the wait was ended or
 * something now covers the place it was started from. `start` puts its deck in `running`, awaits
 * the questions and goes on only if that same object is still there. `cancel`, other filters and
 * an unmount all empty the ref, so a late answer is dropped.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentDialog } from '../../../../core/dialog';
import { hasOpenLayer } from '../../../../core/navigation/openLayers';
import { useFocusCheck } from '../../../../core/navigation/useFocusCheck';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { useCurrentUserId } from '../../../../core/session/useCurrentUser';
import { shuffleArray } from '../../../../core/shuffleArray';
import type { WithMarks } from '../../../../questions/bookmarkMarks';
import { continuePractice, startPractice } from '../../../../questions/useDeck';
import type { ShowToast } from '../../../../ui/Toast';
import type { BookmarkEntry } from '../useBookmarkedRows';
import { drawBookmarks, type DealOrder } from './drawBookmarks';
import { deckId, practiceDeck, type HistoryFilters } from './questionHistory';

/** What a practice is started from. If that is covered when the deck is loaded, the deck doesn't open. */
const starts = {
  screen: {
    isCovered: hasOpenLayer,
    none: 'No bookmarked questions available',
    failed: 'Failed to start practice',
  },
  sheet: {
    isCovered: () => currentDialog() !== null,
    none: 'No bookmarked questions available for practice',
    failed: 'Failed to start practice quiz',
  },
};

interface Deck {
  from: keyof typeof starts;
  status: HistoryFilters['status'];
  /** Left out for the whole list. */
  count?: number;
  order: DealOrder;
  label: string;
}

/** Starts a practice with saved questions. `onOpen` is called just before the deck opens. */
export function useBookmarkPractice(
  filters: HistoryFilters,
  loadAll: () => Promise<BookmarkEntry[]>,
  showToast: ShowToast,
  onOpen: () => void,
) {
  const dispatch = useThunkDispatch<WithMarks>();
  const user = useCurrentUserId();
  const isInFront = useFocusCheck();
  const running = useRef<Deck>(null);
  const [isStarting, setStarting] = useState(false);

  /** A deck that is still loading won't open. */
  function cancel() {
    running.current = null;
    setStarting(false);
  }
  // Other filters show another list.
  const stop = useEffectEvent(cancel);
  // Only the cleanup matters: it runs on unmount and whenever `filters` is another object, even
  // one with equal values.
  useEffect(() => () => stop(), [filters]);

  async function load({ status, count, order }: Deck) {
    if (count) return dispatch(drawBookmarks({ ...filters, status, userId: user }, count, order));
    const all = await loadAll();
    return order === 'random' ? shuffleArray(all) : all;
  }

  async function start(deck: Deck) {
    // The ref is checked, not `isStarting`, which a second tap could still see as false before the
    // next render.
    if (running.current || !user) return;
    running.current = deck;
    setStarting(true);
    // A failed load becomes null, an empty one stays `[]`. As `[]` is truthy, it gets past the
    // `failed` check and is reported by `none`.
    const drawn = await load(deck).catch(() => null);
    // After a cancel, `running` may already hold another deck, which this late result must not
    // clear.
    if (running.current !== deck) return;
    cancel();

    const { isCovered, none, failed } = starts[deck.from];
    if (!isInFront() || isCovered()) return;
    if (!drawn) return showToast(failed, 'error');
    if (!drawn.length) return showToast(none, 'error');
    onOpen();
    if (deck.order === 'random') return startPractice(practiceDeck(drawn, deck.label));
    const id = deckId('saved-in-order', { ...filters, status: deck.status });
    continuePractice(practiceDeck(drawn, deck.label, id));
  }

  return { isStarting, start, cancel };
}
