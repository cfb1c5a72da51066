/*
 * Builds the save and share buttons for the cards of a deck. Saving has two stores: questions and
 * flash cards go to the card bookmarks, other types to the saved boxes of their subtopic.
 * actionsOf reads the saved state from the store that save would change, so the two must choose by
 * the same test.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReactElement } from 'react';
import type { SeenReport } from '../../api/shapes/feed';
import { blockBookmarkBody, blockBookmarkIdFor } from '../../components/study/blockBookmarks';
import { useSavedBoxes } from '../../components/study/savedBoxes';
import { useHeldUser } from '../../core/session/useHeldUser';
import { tapFeedback } from '../../ui/haptics';
import { CardActionButtons } from './cards/CardActionButtons';
import { useCardBookmarks, type QuestionOrFlashCard } from './cards/useCardBookmarks';
import { useCardSharing } from './cards/useCardSharing';
import type { DealtCard } from './dealtCard';

export type MarkSeen = (
  item: DealtCard,
  extra?: Partial<Pick<SeenReport, 'action' | 'dwellMs'>>,
) => void;

interface CardActions {
  /** The buttons that save and share a card. */
  actionsOf: (item: DealtCard) => ReactElement | null;
  /** Part of what the screen draws, after the first cards. */
  machinery: ReactElement | null;
}

const isQuestionOrFlashCard = (item: DealtCard): item is QuestionOrFlashCard =>
  item.type === 'mcq' || item.type === 'flashcard';

export function useCardActions(deck: DealtCard[], markSeen: MarkSeen): CardActions {
  const navigation = useNavigation();
  const user = useHeldUser();
  const bookmarks = useCardBookmarks(deck);
  // Boxes are looked up by subtopic, so cards without one are left out, as are those the bookmarks
  // take care of.
  const boxed = deck.filter((item) => !isQuestionOrFlashCard(item) && item.subTopicId);
  const boxes = useSavedBoxes(boxed.map(({ subTopicId }) => subTopicId));
  const { canShare, sharingOf, share, machinery } = useCardSharing();

  // A guest is sent to the login screen before anything is reported or saved.
  function save(item: DealtCard) {
    if (!user) return navigation.navigate('Login');
    tapFeedback();
    markSeen(item, { action: 'saved' });
    const box = blockBookmarkBody(item);
    if (isQuestionOrFlashCard(item)) bookmarks.toggle(item);
    else if (box) void boxes.toggle(box);
  }

  function actionsOf(item: DealtCard) {
    // A card of another type without a box id counts as not saved and gets no save handler.
    const boxId = blockBookmarkIdFor(item);
    const isSaved = isQuestionOrFlashCard(item)
      ? bookmarks.isSaved(item)
      : boxId !== null && boxes.isSaved(boxId);
    return (
      <CardActionButtons
        isSaved={Boolean(isSaved)}
        onSave={isQuestionOrFlashCard(item) || boxId ? () => save(item) : undefined}
        onShare={
          canShare(item)
            ? () => {
                // Reported when sharing is asked for, without waiting for how it ends.
                markSeen(item, { action: 'shared' });
                share(item);
              }
            : undefined
        }
        sharing={sharingOf(item)}
      />
    );
  }

  return { actionsOf, machinery };
}
