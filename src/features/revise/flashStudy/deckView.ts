import type { FlashCard } from '../../../api/shapes/questions';
import { shuffleArray } from '../../../core/shuffleArray';

export type DeckFilter = 'all' | 'bookmarked';

/** The user's position, filter and order in a deck. */
export interface DeckView {
  index: number;
  filter: DeckFilter;
  /** The shuffled cards' identifiers; null for the deck's own order. */
  order: string[] | null;
  /** Where the user was with each filter, in the deck's own order, when they chose another view. */
  left: Partial<Record<DeckFilter, number>>;
}

function filtered(cards: FlashCard[], filter: DeckFilter, savedIds: ReadonlySet<string>) {
  return filter === 'all' ? cards : cards.filter(({ _id }) => savedIds.has(_id));
}

/** The cards that match the filter, in the chosen order. */
export function shownCards(
  cards: FlashCard[],
  { filter, order }: DeckView,
  savedIds: ReadonlySet<string>,
): FlashCard[] {
  const matching = filtered(cards, filter, savedIds);
  if (!order) return matching;
  const byId = new Map(matching.map((card) => [card._id, card]));
  const ordered = order.flatMap((id) => byId.get(id) ?? []);
  return ordered.length ? ordered : matching;
}

/** Limits an index to a deck of `count` cards. */
export const clampIndex = (count: number, index: number): number =>
  Math.max(0, Math.min(index, count - 1));

const leftOf = ({ index, filter, order, left }: DeckView): DeckView['left'] =>
  order ? left : { ...left, [filter]: index };

/** The cards of a filter in the deck's own order, where the user left them. */
export function filteredView(view: DeckView, filter: DeckFilter): DeckView {
  const left = leftOf(view);
  return { index: left[filter] ?? 0, filter, order: null, left };
}

export const shuffledView = (
  cards: FlashCard[],
  view: DeckView,
  savedIds: ReadonlySet<string>,
): DeckView => ({
  index: 0,
  filter: view.filter,
  order: shuffleArray(filtered(cards, view.filter, savedIds)).map(({ _id }) => _id),
  left: leftOf(view),
});

/** An index means the same card at the next visit only in the unfiltered deck and its own order. */
export const isIndexStored = ({ filter, order }: DeckView): boolean => filter === 'all' && !order;

/** Where a deck of `count` cards opens: where the last visit ended, or at the first card if that was the last one. */
export function openingIndex(stored: string | null, count: number): number {
  const index = Math.trunc(Number(stored));
  return index > 0 && index < count - 1 ? index : 0;
}
