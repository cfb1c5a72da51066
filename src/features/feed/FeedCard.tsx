import type { ReactNode } from 'react';
import type { DealtCard } from './dealtCard';

interface FeedCardProps {
  item: DealtCard;
  /** Buttons at the right of its header. */
  actions: ReactNode;
  fontPx: number;
  /** Opens the card's subtopic. */
  onOpen: (item: DealtCard) => void;
  onAnswer: (item: DealtCard, answer: { selectedIndex: number; isCorrect: boolean }) => void;
  onFlip: (item: DealtCard) => void;
}

/** A card of any type; it fills its parent. */
export function FeedCard(_props: FeedCardProps) {
  return null;
}
