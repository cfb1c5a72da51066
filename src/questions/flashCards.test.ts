/*
 * Checks which ids are given to cards that lack one, and which field becomes the back of a card.
 */
import type { FlashCard } from '../api/shapes/questions';
import { answerOf, extractFlashCardsFromQuizPayload } from './flashCards';

const card = (fields: object) => fields as FlashCard;

test('cards without an id get one that no other card of the deck has', () => {
  const concept = 'The Preamble of the Constitution';
  // An empty id counts as none. The position in the made-up id keeps two cards with the same
  // concept apart, as only the concept's first 24 characters follow it.
  const flashCards = [card({ _id: 'a1', concept }), card({ concept }), card({ concept, _id: '' })];
  const ids = extractFlashCardsFromQuizPayload({ flashCards }).map(({ _id }) => _id);
  expect(ids).toEqual(['a1', 'fc-1-The Preamble of the Cons', 'fc-2-The Preamble of the Cons']);
  expect(extractFlashCardsFromQuizPayload(undefined)).toEqual([]);
  expect(extractFlashCardsFromQuizPayload({})).toEqual([]);
});

test('the back of a card is its detail, else its answer', () => {
  expect(answerOf(card({ detail: 'D', answer: 'A' }))).toBe('D');
  expect(answerOf(card({ detail: '', answer: 'A' }))).toBe('A');
  expect(answerOf(card({}))).toBe('');
});
