import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';
import { useState } from 'react';
import { bookmarkApi } from '../../../../api/bookmarkApi';
import type { BookmarkOp } from '../../../../api/shapes/quiz';
import { listOf } from '../../../../core/fields';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { userId } from '../../../../core/session/authSlice';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { markBookmark, type WithMarks } from '../../../../questions/bookmarkMarks';
import { useUndoableBookmarks } from '../../../../questions/useUndoableBookmarks';
import type { DealtCard } from '../dealtCard';

export type QuestionOrFlashCard = Extract<DealtCard, { type: 'mcq' | 'flashcard' }>;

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

/** No subtopic has as many items. */
const NO_LIMIT = 1000;

/** The bookmarks of the Feed's questions and flash cards. */
export function useCardBookmarks(deck: DealtCard[]) {
  const dispatch = useThunkDispatch<WithMarks>();
  const user = userId(useCurrentUser());
  const { isBookmarked, flip } = useUndoableBookmarks();

  // Cards that were dealt to a guest lack the bookmarks of the user who has signed in since.
  const [guests, setGuests] = useState({ user, cards: new Set<DealtCard>() });
  if (guests.user !== user) setGuests({ user, cards: new Set(deck) });

  const toggle =
    (item: QuestionOrFlashCard): ThunkAction<Promise<void>, WithMarks, unknown, UnknownAction> =>
    async (_, getState) => {
      const { type: itemType, mainTopic, topic, subTopic } = item;
      const itemId = itemIdOf(item);
      const isMarked = () => itemId in getState().bookmarkMarks;
      if (guests.cards.has(item) && !isMarked()) {
        const asked = { userId: user, itemType, mainTopic, topic, subTopic, limit: NO_LIMIT };
        const { data } = await dispatch(
          bookmarkApi.endpoints.getBookmarkedQuestions.initiate(asked, {
            forceRefetch: true,
            subscribe: false,
          }),
        );
        // A second tap may have made the same request.
        if (!data || isMarked()) return;
        if (listOf(data.data).some(({ questionId }) => questionId === itemId)) {
          dispatch(markBookmark(itemId, true));
          return;
        }
      }
      flip(bookmarkOp(item, user), item.bookmarked);
    };

  return {
    isSaved: (item: QuestionOrFlashCard) => isBookmarked(itemIdOf(item), item.bookmarked),
    /** Finds out first whether the card is saved: the service only flips. */
    toggle: (item: QuestionOrFlashCard) => void dispatch(toggle(item)),
  };
}
