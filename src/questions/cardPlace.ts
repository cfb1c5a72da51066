import type { FlashCard, FlashMeta } from '../api/shapes/questions';
import type { BookmarkOp } from '../api/shapes/quiz';

/** The subtopic that a deck was opened from. */
export interface DeckPlace {
  collectionName?: string;
  topicTitle?: string;
  subTopicId?: string;
  title?: string;
}

/** The card's place in the syllabus: its own, which cards of mixed decks may have, or else the deck's. */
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

/** The flip of a card's bookmark, as the service takes it. */
export const createCardBookmarkOp = (
  card: FlashCard,
  deck: DeckPlace,
  userId: string,
): BookmarkOp => ({
  userId,
  questionId: card._id,
  ...placeOfCard(card, deck),
  type: card._flashMeta?.type || 'subject',
  itemType: 'flashcard',
});
