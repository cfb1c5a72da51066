import type { FlashCard, FlashMeta } from '../api/shapes/questions';
import type { BookmarkOp } from '../api/shapes/quiz';

/** The subtopic that a deck was opened from. */
export interface DeckPlace {
  collectionName?: string;
  topicTitle?: string;
  subTopicId?: string;
  title?: string;
}

/** Where a card belongs: cards of mixed decks may say so themselves. */
export function placeOfCard({ _flashMeta }: FlashCard, deck: DeckPlace) {
  const own: Partial<FlashMeta> = _flashMeta ?? {};
  const subject = deck.collectionName ?? '';
  return {
    subTopicId: own.subTopicId || deck.subTopicId || '',
    mainTopic: own.mainTopic || subject,
    collectionName: own.collectionName || own.mainTopic || subject,
    topic: own.topicTitle || deck.topicTitle || '',
    subTopic: own.subTopicTitle || deck.title || '',
  };
}

/** The service flips the bookmark of this card. */
export const flipOf = (card: FlashCard, deck: DeckPlace, userId: string): BookmarkOp => ({
  userId,
  questionId: card._id,
  ...placeOfCard(card, deck),
  type: card._flashMeta?.type || 'subject',
  itemType: 'flashcard',
});
