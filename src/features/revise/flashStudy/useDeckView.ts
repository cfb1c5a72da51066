import { useEffect, useState } from 'react';
import type { FlashCard } from '../../../api/shapes/questions';
import { kv, trySet } from '../../../core/kv';
import { recordKey } from '../../../core/session/ownRecords';
import {
  isPlaceKept,
  placeWithin,
  readPlace,
  shownCards,
  shuffledView,
  type DeckFilter,
  type DeckView,
} from './deckView';

const startOf = (filter: DeckFilter): DeckView => ({ index: 0, filter, order: null });

/** The shown cards of a deck and the place among them, which a subtopic's deck keeps for the next visit. */
export function useDeckView(
  cards: FlashCard[],
  savedIds: ReadonlySet<string>,
  subTopicId: string | undefined,
) {
  'use memo'; // A shuffled or filtered deck stays the same list while a card turns.
  const [key] = useState(() => subTopicId && recordKey(`flash_pos_${subTopicId}`));
  const [view, setView] = useState<DeckView>(() => ({
    ...startOf('all'),
    index: key ? readPlace(kv.getString(key)) : 0,
  }));
  const shown = shownCards(cards, view, savedIds);
  const index = placeWithin(shown.length, view.index);
  // An empty deck may still be on its way, or get its cards back.
  if (shown.length > 0 && view.index !== index) setView({ ...view, index });

  const kept = isPlaceKept(view) ? String(view.index) : null;
  useEffect(() => {
    if (key && kept !== null) trySet(key, kept);
  }, [key, kept]);

  return {
    shown,
    index,
    card: shown[index],
    filter: view.filter,
    isShuffled: view.order !== null,
    jumpTo: (to: number) => setView({ ...view, index: placeWithin(shown.length, to) }),
    choose: (filter: DeckFilter) => setView(startOf(filter)),
    shuffle: () => setView(shuffledView(cards, view, savedIds)),
  };
}
