/*
 * Adapts the Feed's cards to the shared bookmark hook. From a card it derives the item's id, the
 * saved state that came with it and, for a toggle, the full bookmark operation. Reading and
 * toggling use the same id and dealt state, so they agree on what is saved.
 */
import type { BookmarkOp } from '../../../../api/shapes/quiz';
import { useCurrentUserId } from '../../../../core/session/useCurrentUser';
import { useUndoableBookmarks } from '../../../../questions/useUndoableBookmarks';
import type { DealtCard } from '../dealtCard';

type QuestionOrFlashCard = Extract<DealtCard, { type: 'mcq' | 'flashcard' }>;

/**
 * Testing `type` narrows `payload` as well, as long as both are destructured in the parameter.
 */
const itemIdOf = ({ type, payload }: QuestionOrFlashCard) =>
  type === 'mcq' ? payload.questionId : payload.cardId;

function bookmarkOp(item: QuestionOrFlashCard, user: string): BookmarkOp {
  const { type, collectionName, mainTopic, topic, subTopic, subTopicId } = item;
  return {
    ...{ collectionName, mainTopic, topic, subTopic, subTopicId },
    userId: user,
    questionId: itemIdOf(item),
    itemType: type,
    exam: type === 'mcq' ? item.payload.exam : undefined,
  };
}

/** The bookmarks of the Feed's questions and flash cards. */
export function useCardBookmarks() {
  const user = useCurrentUserId();
  const { isBookmarked, flip } = useUndoableBookmarks();
  // The dealt state holds for the user that the card was dealt to. After a change of user it's
  // undefined, meaning unknown, rather than false.
  const asDealt = (item: QuestionOrFlashCard) =>
    item.dealtTo === user ? item.bookmarked : undefined;

  return {
    isSaved: (item: QuestionOrFlashCard) => isBookmarked(itemIdOf(item), asDealt(item)),
    toggle: (item: QuestionOrFlashCard) => flip(bookmarkOp(item, user), asDealt(item)),
  };
}
