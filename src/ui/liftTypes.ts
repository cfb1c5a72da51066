import type { ReactNode } from 'react';
import type { Place } from './dragTypes';

/** So long a finger rests on a card before it is picked up. Until then its touch is a tap or scrolls. */
export const LIFT_AFTER_MS = 180;
export const LIFTED_SCALE = 1.05;

interface LiftableProps {
  /** Where it lies; it glides there when this changes. */
  place: Place;
  width: number;
  /** The page must not scroll meanwhile. */
  onLift: (isLifted: boolean) => void;
  /** Gives where it comes to rest. */
  land: (dropped: Place) => Place;
  children: ReactNode;
}

/** A card on a board, which a finger picks up and moves. */
export type Liftable = (props: LiftableProps) => ReactNode;
