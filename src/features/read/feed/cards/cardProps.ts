import type { ReactNode } from 'react';
import type { DealtCard } from '../dealtCard';

export interface CardProps<Type extends DealtCard['type']> {
  item: Extract<DealtCard, { type: Type }>;
  actions: ReactNode;
  fontPx: number;
  /** Opens the card's subtopic. Missing if the card has none. */
  onOpen?: () => void;
}
