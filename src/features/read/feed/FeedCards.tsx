import { createContext, use, type ReactNode } from 'react';
import { joined } from '../../../core/fields';
import { withLineBreaks } from '../../../questions/question';
import { SpokenNews } from '../../../ui/Spoken';
import { CardPages, LEAFING_MS } from './CardPages';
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

/** What draws the buttons of a card. It is another one whenever the Feed is drawn: only they follow. */
const ActionsOf = createContext<FeedCardsProps['actionsOf']>(() => null);
const Actions = ({ card }: { card: DealtCard }) => use(ActionsOf)(card);

/** The deck, from its first card on. */
export const FeedCards = ({ actionsOf, ...deck }: FeedCardsProps) => (
  <ActionsOf value={actionsOf}>
    <Deck {...deck} />
  </ActionsOf>
);

/** What stands largest on it. A card without content must not take the others along. */
function headlineOf({ payload, subTopic }: DealtCard): string {
  const { question, concept, title } = { ...payload } as Record<string, unknown>;
  return withLineBreaks(question ?? concept ?? title ?? subTopic);
}

function Deck({ feed, fontPx }: Omit<FeedCardsProps, 'actionsOf'>) {
  'use memo'; // Or each turn to another card would draw those beside it anew.
  const index = useCardIndex(feed);
  const handlers = useCardHandlers(feed, index);
  return (
    <>
      <SpokenNews of={index} restMs={LEAFING_MS}>
        {joined([`Card ${index + 1}`, headlineOf(feed.deck[index]!)], '. ')}
      </SpokenNews>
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
