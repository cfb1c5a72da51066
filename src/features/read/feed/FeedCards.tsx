import type { ReactNode } from 'react';
import { CardPages } from './CardPages';
import type { DealtCard } from './dealtCard';
import { FeedCard } from './FeedCard';
import { FeedEnd } from './FeedEnd';
import { useCardHandlers } from './useCardHandlers';
import { useCardIndex, type Feed } from './useFeedDeck';

interface FeedCardsProps {
  feed: Feed;
  actionsOf: (card: DealtCard) => ReactNode;
  fontPx: number;
}

/** The deck, from its first card on. */
export function FeedCards({ feed, actionsOf, fontPx }: FeedCardsProps) {
  'use memo'; // Or each turn to another card would draw those beside it anew.
  const index = useCardIndex(feed);
  const handlers = useCardHandlers(feed, index);
  return (
    <CardPages
      cards={feed.deck}
      index={index}
      onIndex={feed.setIndex}
      onMore={feed.refill}
      drawCard={(card) => (
        <FeedCard item={card} actions={actionsOf(card)} fontPx={fontPx} {...handlers} />
      )}
      ending={
        (feed.exhausted || feed.servedFromCache) && (
          <FeedEnd isSaved={feed.servedFromCache} onReset={feed.reset} />
        )
      }
    />
  );
}
