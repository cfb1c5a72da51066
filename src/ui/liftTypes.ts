import type { ReactNode } from 'react';
import type { Point } from './dragTypes';

/** How long a finger must rest on a card to pick it up. A shorter touch is a tap or scrolls. */
export const LIFT_AFTER_MS = 180;
export const LIFTED_SCALE = 1.05;

interface LiftableProps {
  /** The card's position. The card glides there when this changes. */
  position: Point;
  width: number;
  /** The page must not scroll while the card is lifted. */
  onLift: (isLifted: boolean) => void;
  /** Gets the point where the card was dropped, and returns the one where it comes to rest. */
  land: (dropped: Point) => Point;
  children: ReactNode;
}

/** A card on a board that can be picked up and moved. */
export type Liftable = (props: LiftableProps) => ReactNode;
