import type { FlashCard } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { recordsOf, textOf } from '../core/fields';

/** The back of a card, ready to be shown. */
export const answerOf = (card: Partial<FlashCard>): string =>
  displayText(card.detail) || displayText(card.answer);

/** The flash cards among a subtopic's content, each with an id of its own. */
export const extractFlashCardsFromQuizPayload = (
  payload: { flashCards?: FlashCard[] } | null | undefined,
): FlashCard[] =>
  recordsOf(payload?.flashCards).map((card, index) => ({
    ...card,
    _id: textOf(card._id) || `fc-${index}-${textOf(card.concept).slice(0, 24)}`,
  }));
