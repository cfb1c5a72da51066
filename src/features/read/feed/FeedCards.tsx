import { createContext, use, type ReactNode } from 'react';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { Announcement } from '../../../ui/Announcement';
import { CardPages, LEAFING_MS } from './CardPages';
import type { DealtCard } from './dealtCard';
import { FeedCard } from './FeedCard';
import { FeedEnd } from './FeedEnd';
import { useCardHandlers } from './useCardHandlers';
import { useCardIndex, type FeedDeck } from './useFeedDeck';

interface FeedCardsProps {
  feed: FeedDeck;
  actionsOf: (card: DealtCard) => ReactNode;
  fontPx: number;
}

/**
 * Draws the buttons of a card. The function changes at every render of the Feed: with a context, only
 * the buttons re-render, not the cards.
 */
const ActionsOf = createContext<FeedCardsProps['actionsOf']>(() => null);
const Actions = ({ card }: { card: DealtCard }) => use(ActionsOf)(card);

/** The cards of a deck. */
export const FeedCards = ({ actionsOf, ...deck }: FeedCardsProps) => (
  <ActionsOf value={actionsOf}>
    <Deck {...deck} />
  </ActionsOf>
);

/** The largest text on a card. The payload may be missing: that mustn't break the whole Feed. */
function headlineOf({ payload, subTopic }: DealtCard): string {
  const { question, concept, title } = { ...payload } as Record<string, unknown>;
  return displayText(question ?? concept ?? title ?? subTopic);
}

function Deck({ feed, fontPx }: Omit<FeedCardsProps, 'actionsOf'>) {
  'use memo'; // Otherwise each turn would re-render the neighbouring cards.
  const index = useCardIndex(feed);
  const handlers = useCardHandlers(feed, index);
  return (
    <>
      <Announcement of={index} restMs={LEAFING_MS}>
        {joined([`Card ${index + 1}`, headlineOf(feed.deck[index]!)], '. ')}
      </Announcement>
      <CardPages
        cards={feed.deck}
        index={index}
        onIndex={feed.setIndex}
        onMore={feed.refill}
        drawCard={(card) => (
          <FeedCard item={card} actions={<Actions card={card} />} fontPx={fontPx} {...handlers} />
        )}
        ending={
          (feed.exhausted || feed.servedFromCache) && (
            <FeedEnd isSaved={feed.servedFromCache} onReset={feed.reset} />
          )
        }
      />
    </>
  );
}
