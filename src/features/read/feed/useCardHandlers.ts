import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { MAX_ANSWER_MS } from '../../../questions/attempts';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useActiveStopwatch } from '../../../questions/useActiveStopwatch';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import type { DealtCard } from './dealtCard';
import { feedAttempt } from './feedAttempt';
import type { FeedDeck } from './useFeedDeck';

interface CardHandlers {
  onOpen: (card: DealtCard) => void;
  onAnswer: (card: DealtCard, answer: { selectedIndex: number; isCorrect: boolean }) => void;
  onFlip: (card: DealtCard) => void;
}

/** Reports the current card as seen and, when the reader leaves it, for how long. */
function useCurrentCard({ deck, markSeen }: FeedDeck, index: number) {
  const current = deck[index];
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!current || !isFocused) return undefined;
    const since = Date.now();
    markSeen(current);
    return () => markSeen(current, { dwellMs: Math.min(Date.now() - since, MAX_ANSWER_MS) });
  }, [current, isFocused, markSeen]);
  return useActiveStopwatch(current, { paused: !isFocused, tick: false });
}

/** The callbacks of a card. They keep their identity, so that no card re-renders because of them. */
export function useCardHandlers(feed: FeedDeck, index: number): CardHandlers {
  const navigation = useNavigation();
  const currentUser = useCurrentUser();
  const queue = useAttemptQueue();
  const { getElapsedMs } = useCurrentCard(feed, index);

  const latest = useRef<CardHandlers>(null);
  useLayoutEffect(() => {
    const user = userId(currentUser);
    latest.current = {
      onOpen(card) {
        feed.markSeen(card, { action: 'opened' });
        navigation.navigate('StudyMode', {
          collectionName: card.collectionName || card.mainTopic,
          mainTopic: card.mainTopic,
          topicTitle: card.topic,
          subTopicId: card.subTopicId,
          title: card.subTopic,
          dataName: currentUser?.selectedExam?.dataName,
        });
      },
      onAnswer(card, { selectedIndex: selectedAnswer, isCorrect }) {
        feed.markSeen(card, { action: 'answered' });
        if (!user || card.type !== 'mcq') return;
        const timeSpentMs = getElapsedMs();
        queue.addAttempt(
          feedAttempt(card, { userId: user, selectedAnswer, isCorrect, timeSpentMs }),
        );
        queue.drainQuietly();
      },
      onFlip: (card) => feed.markSeen(card, { action: 'flipped' }),
    };
  });
  const [handlers] = useState<CardHandlers>(() => ({
    onOpen: (card) => latest.current?.onOpen(card),
    onAnswer: (card, answer) => latest.current?.onAnswer(card, answer),
    onFlip: (card) => latest.current?.onFlip(card),
  }));
  return handlers;
}
