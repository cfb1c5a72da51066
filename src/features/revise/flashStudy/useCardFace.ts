import { useEffect, useState } from 'react';
import { useReduceMotion } from '../../../ui/useReduceMotion';

/** After so much of a turn the card stands edge-on, and its other side comes up. */
const EDGE_ON_MS = 200;

interface Turn {
  /** Whose content is on display. */
  side: 'front' | 'back';
  /** Whether the card stands on its back, or is turning there. */
  isTurned: boolean;
  /** Whether it gets there by turning; otherwise it stands there at once. */
  isMoving: boolean;
}

export interface CardFace extends Turn {
  /** Turns the card over; nothing while both sides are shown. */
  flip: () => void;
  /** The front at once, whatever turn is under way. */
  reset: () => void;
}

const FRONT: Turn = { side: 'front', isTurned: false, isMoving: false };

const sideUp = ({ isTurned }: Turn): Turn['side'] => (isTurned ? 'back' : 'front');

/** Another card, or another way to show it, always begins with its front. */
export function useCardFace(cardId: string, showBoth: boolean): CardFace {
  const isStill = useReduceMotion();
  const [turn, setTurn] = useState(FRONT);
  const [shown, setShown] = useState({ cardId, showBoth });
  if (shown.cardId !== cardId || shown.showBoth !== showBoth) {
    setShown({ cardId, showBoth });
    setTurn(FRONT);
  }

  useEffect(() => {
    if (turn.side === sideUp(turn)) return;
    const edgeOn = setTimeout(
      () => setTurn((latest) => ({ ...latest, side: sideUp(latest) })),
      EDGE_ON_MS,
    );
    return () => clearTimeout(edgeOn);
  }, [turn]);

  return {
    ...turn,
    flip() {
      if (showBoth) return;
      setTurn((latest) => {
        const next = { ...latest, isTurned: !latest.isTurned, isMoving: !isStill };
        return isStill ? { ...next, side: sideUp(next) } : next;
      });
    },
    reset: () => setTurn(FRONT),
  };
}
