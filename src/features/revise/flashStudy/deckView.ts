import type { FlashCard } from '../../../api/shapes/questions';
import { shuffleArray } from '../../../core/shuffleArray';

export type DeckFilter = 'all' | 'bookmarked';

/** How a deck is looked through. */
export interface DeckView {
  index: number;
  filter: DeckFilter;
  /** The ids of the cards as they were shuffled. */
  order: string[] | null;
}

function filtered(cards: FlashCard[], filter: DeckFilter, savedIds: ReadonlySet<string>) {
  return filter === 'all' ? cards : cards.filter(({ _id }) => savedIds.has(_id));
}

/** The cards to go through, in their order. */
export function shownCards(
  cards: FlashCard[],
  { filter, order }: DeckView,
  savedIds: ReadonlySet<string>,
): FlashCard[] {
  const left = filtered(cards, filter, savedIds);
  if (!order) return left;
  const byId = new Map(left.map((card) => [card._id, card]));
  const ordered = order.flatMap((id) => byId.get(id) ?? []);
  return ordered.length ? ordered : left;
}

/** The place in a deck of so many cards that is nearest to the one wished for. */
export const placeWithin = (count: number, index: number): number =>
  Math.max(0, Math.min(index, count - 1));

export const shuffledView = (
  cards: FlashCard[],
  { filter }: DeckView,
  savedIds: ReadonlySet<string>,
): DeckView => ({
  index: 0,
  filter,
  order: shuffleArray(filtered(cards, filter, savedIds)).map(({ _id }) => _id),
});

/** Only in a subtopic's whole deck, in its own order, does a place mean the same at the next visit. */
export const isPlaceKept = ({ filter, order }: DeckView): boolean => filter === 'all' && !order;

/** Where the last visit ended. */
export function readPlace(stored: string | null): number {
  const index = Math.trunc(Number(stored));
  return Number.isFinite(index) ? Math.max(0, index) : 0;
}
