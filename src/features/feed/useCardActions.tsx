import type { ReactElement } from 'react';
import type { SeenReport } from '../../api/shapes/feed';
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

export function useCardActions(_deck: DealtCard[], _markSeen: MarkSeen): CardActions {
  return { actionsOf: () => null, machinery: null };
}
