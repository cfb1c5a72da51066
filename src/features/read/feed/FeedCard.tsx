import type { ReactNode } from 'react';
import { PartBoundary } from '../../../ui/PartBoundary';
import { FeedAidCard } from './cards/FeedAidCard';
import { FeedBlockCard } from './cards/FeedBlockCard';
import { FeedFlashCard } from './cards/FeedFlashCard';
import { FeedMcqCard } from './cards/FeedMcqCard';
import { FeedTopicCard } from './cards/FeedTopicCard';
import type { DealtCard } from './dealtCard';

interface FeedCardProps {
  item: DealtCard;
  /** The buttons at the right of the card's header. */
  actions: ReactNode;
  fontPx: number;
  /** Opens the card's subtopic. */
  onOpen: (item: DealtCard) => void;
  onAnswer: (item: DealtCard, answer: { selectedIndex: number; isCorrect: boolean }) => void;
  onFlip: (item: DealtCard) => void;
}

/** A card of any type. It fills its parent. */
export function FeedCard(props: FeedCardProps) {
  return (
    <PartBoundary key={props.item.uid}>
      <Card {...props} />
    </PartBoundary>
  );
}

function Card({ item, onOpen, onAnswer, onFlip, ...look }: FeedCardProps) {
  const shared = { ...look, onOpen: item.subTopicId ? () => onOpen(item) : undefined };
  switch (item.type) {
    case 'mcq':
      return <FeedMcqCard {...shared} item={item} onAnswer={(answer) => onAnswer(item, answer)} />;
    case 'flashcard':
      return <FeedFlashCard {...shared} item={item} onFlip={() => onFlip(item)} />;
    case 'topic':
      return <FeedTopicCard {...shared} item={item} />;
    case 'block':
      return <FeedBlockCard {...shared} item={item} />;
    case 'aid':
      return <FeedAidCard {...shared} item={item} />;
    // The service may deal a type that this version doesn't know.
    default:
      return null;
  }
}
