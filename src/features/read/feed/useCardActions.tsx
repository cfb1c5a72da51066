import { useNavigation } from '@react-navigation/native';
import type { ReactElement } from 'react';
import type { SeenReport } from '../../../api/shapes/feed';
import {
  blockBookmarkBody,
  blockBookmarkIdFor,
  isQuestionBookmark,
} from '../../../components/study/blockBookmarks';
import { useSavedBoxes } from '../../../components/study/savedBoxes';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { tapFeedback } from '../../../ui/haptics';
import { CardActionButtons } from './cards/CardActionButtons';
import { useCardBookmarks } from './cards/useCardBookmarks';
import { useCardSharing } from './cards/useCardSharing';
import type { DealtCard } from './dealtCard';

type MarkSeen = (item: DealtCard, extra?: Partial<Pick<SeenReport, 'action' | 'dwellMs'>>) => void;

interface CardActions {
  /** The buttons that save and share a card. */
  actionsOf: (item: DealtCard) => ReactElement | null;
  /** Draws the shared images, out of sight. To be rendered by the screen, once the first cards are painted. */
  sharingStage: ReactElement | null;
}

export function useCardActions(deck: DealtCard[], markSeen: MarkSeen): CardActions {
  const navigation = useNavigation();
  const user = useCurrentUser();
  const bookmarks = useCardBookmarks();
  const boxed = deck.filter((item) => !isQuestionBookmark(item) && item.subTopicId);
  const boxes = useSavedBoxes(boxed.map(({ subTopicId }) => subTopicId));
  const { canShare, sharingOf, share, sharingStage } = useCardSharing();

  function save(item: DealtCard) {
    if (!user) return navigation.navigate('Login');
    tapFeedback();
    markSeen(item, { action: 'saved' });
    const box = blockBookmarkBody(item);
    if (isQuestionBookmark(item)) bookmarks.toggle(item);
    else if (box) void boxes.toggle(box);
  }

  function actionsOf(item: DealtCard) {
    const boxId = blockBookmarkIdFor(item);
    const isSaved = isQuestionBookmark(item)
      ? bookmarks.isSaved(item)
      : boxId !== null && boxes.isSaved(boxId);
    return (
      <CardActionButtons
        isSaved={Boolean(isSaved)}
        onSave={isQuestionBookmark(item) || boxId ? () => save(item) : undefined}
        onShare={
          canShare(item)
            ? () => {
                markSeen(item, { action: 'shared' });
                share(item);
              }
            : undefined
        }
        sharing={sharingOf(item)}
      />
    );
  }

  return { actionsOf, sharingStage };
}
