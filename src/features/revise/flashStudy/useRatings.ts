import { useRef, useState } from 'react';
import { useMarkStudyProgressMutation } from '../../../api/studyProgressApi';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { DeckPlace } from '../../../questions/cardPlace';

/** Ticks the deck's subtopic, if it has one, once per visit. After a failure, the next rating tries again. */
function useStudyMark({ collectionName, topicTitle, title }: DeckPlace) {
  const user = useCurrentUserId();
  const [mark] = useMarkStudyProgressMutation();
  const isMarked = useRef(false);

  return async () => {
    if (isMarked.current || !user || !collectionName || !topicTitle || !title) return;
    isMarked.current = true;
    const place = { mainTopic: collectionName, topic: topicTitle, subTopic: title };
    const { error } = await mark({ ...place, level: 'subtopic' });
    if (error) isMarked.current = false;
  };
}

/** The user's ratings since the deck was opened, by card. */
export function useRatings(deck: DeckPlace) {
  const [ratings, setRatings] = useState<ReadonlyMap<string, boolean>>(() => new Map());
  const markStudied = useStudyMark(deck);
  return {
    ratings,
    rate(cardId: string, knew: boolean) {
      setRatings((last) => new Map(last).set(cardId, knew));
      void markStudied();
    },
  };
}
