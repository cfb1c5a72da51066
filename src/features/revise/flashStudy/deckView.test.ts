/*
 * Checks the pure deck functions with four cards, a to d, of which b and d are saved. `idsOf`
 * joins the shown identifiers into one string, so that a single comparison covers both the
 * selection and the order.
 */
import type { FlashCard } from '../../../api/shapes/questions';
import { isIndexStored, clampIndex, openingIndex, shownCards, shuffledView } from './deckView';

const cards = ['a', 'b', 'c', 'd'].map((_id) => ({ _id, concept: _id, detail: '' }) as FlashCard);
const all = { index: 0, filter: 'all', order: null, left: {} } as const;
const saved = new Set(['d', 'b']);
const idsOf = (view: Parameters<typeof shownCards>[1], savedIds = saved) =>
  shownCards(cards, view, savedIds)
    .map(({ _id }) => _id)
    .join('');

test('a deck shows all cards or the saved ones, in its own order or shuffled', () => {
  expect(idsOf(all)).toBe('abcd');
  expect(idsOf({ ...all, filter: 'bookmarked' })).toBe('bd');
  // After the shuffle, an unsaved card disappears from the order, and a newly saved one isn't added.
  const order = ['d', 'a', 'b'];
  expect(idsOf({ ...all, filter: 'bookmarked', order })).toBe('db');
  // No card matches this order, so the matching cards come back in the deck's own order instead of
  // an empty deck.
  expect(idsOf({ ...all, order: ['x'] })).toBe('abcd');

  const shuffled = shuffledView(cards, { ...all, filter: 'bookmarked', order }, saved);
  // The shuffle is random, so the copy is sorted before it is compared.
  expect([...shuffled.order!].sort()).toEqual(['b', 'd']);
  expect(shuffled.index).toBe(0);
});

test('the index is stored only for the whole deck in its own order, and a deck opens there unless it was finished', () => {
  expect(isIndexStored(all)).toBe(true);
  expect(isIndexStored({ ...all, filter: 'bookmarked' })).toBe(false);
  expect(isIndexStored({ ...all, order: ['a'] })).toBe(false);
  const stored = [null, '2', '3', '7', '-3', 'x', 'Infinity', '1.5'];
  // With four cards, index 3 is the last one and opens at 0 again, while 1.5 is cut to 1.
  expect(stored.map((text) => openingIndex(text, 4))).toEqual([0, 2, 0, 0, 0, 0, 0, 1]);
  expect([clampIndex(4, 9), clampIndex(4, -1), clampIndex(0, 3)]).toEqual([3, 0, 0]);
});
