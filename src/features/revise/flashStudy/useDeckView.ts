import { useEffect, useState } from 'react';
import type { FlashCard } from '../../../api/shapes/questions';
import { kv, trySet } from '../../../core/kv';
import { recordKey } from '../../../core/session/ownRecords';
import {
  isIndexStored,
  clampIndex,
  filteredView,
  openingIndex,
  shownCards,
  shuffledView,
  type DeckFilter,
  type DeckView,
} from './deckView';

/**
 * The filtered cards of a deck and the current one. For a subtopic's deck, the index is stored for the next visit.
 */
export function useDeckView(
  cards: FlashCard[],
  savedIds: ReadonlySet<string>,
  subTopicId: string | undefined,
) {
  'use memo'; // `shown` must keep its identity while a card turns.
  const [key] = useState(() => subTopicId && recordKey(`flash_pos_${subTopicId}`));
  const [view, setView] = useState<DeckView>(() => ({
    index: key ? openingIndex(kv.getString(key), cards.length) : 0,
    filter: 'all',
    order: null,
    left: {},
  }));
  const shown = shownCards(cards, view, savedIds);
  const index = clampIndex(shown.length, view.index);
  // An empty deck keeps its index: the cards can still be loading, or be saved again.
  if (shown.length > 0 && view.index !== index) setView({ ...view, index });

  const storedIndex = isIndexStored(view) ? String(view.index) : null;
  useEffect(() => {
    if (key && storedIndex !== null) trySet(key, storedIndex);
  }, [key, storedIndex]);

  return {
    shown,
    index,
    card: shown[index],
    filter: view.filter,
    isShuffled: view.order !== null,
    jumpTo: (to: number) => setView({ ...view, index: clampIndex(shown.length, to) }),
    choose: (filter: DeckFilter) => setView(filteredView(view, filter)),
    shuffle: () => setView(shuffledView(cards, view, savedIds)),
  };
}
