import { useEffect, useState } from 'react';
import { useReduceMotion } from '../../../ui/useReduceMotion';

/** After this part of the turn, the card is seen edge-on, and its content changes. */
const EDGE_ON_MS = 200;

interface Turn {
  /** The side whose content is drawn. */
  side: 'front' | 'back';
  /** The card shows its back, or is turning to it. */
  isTurned: boolean;
  /** False if the card changes sides without an animation. */
  isMoving: boolean;
}

export interface CardFace extends Turn {
  /** Turns the card over. Does nothing while both sides are shown. */
  flip: () => void;
  /** Shows the front without an animation, even during a turn. */
  reset: () => void;
}

const FRONT: Turn = { side: 'front', isTurned: false, isMoving: false };

const sideUp = ({ isTurned }: Turn): Turn['side'] => (isTurned ? 'back' : 'front');

/** The state of the card's turn. A new card, or a change of `showBoth`, starts with the front. */
export function useCardFace(cardId: string, showBoth: boolean): CardFace {
  const hasReducedMotion = useReduceMotion();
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
        const next = { ...latest, isTurned: !latest.isTurned, isMoving: !hasReducedMotion };
        return hasReducedMotion ? { ...next, side: sideUp(next) } : next;
      });
    },
    reset: () => setTurn(FRONT),
  };
}
