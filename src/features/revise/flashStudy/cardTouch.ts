import type { ReactNode, RefObject } from 'react';
import type { ScrollView, ViewProps } from 'react-native';
import type { CardFace } from './useCardFace';

/** A press that is let go by then is a tap. */
export const TAP_MS = 250;
/** From then on it is a long press. In between it is neither. */
export const HOLD_MS = 450;
export const TURN_MS = 420;
export const PERSPECTIVE = 1400;

/** A card that turns over, and that fingers turn, hold and swipe anywhere on it. */
export type TurningCard = (
  props: Pick<ViewProps, 'className' | 'style'> & {
    face: CardFace;
    onMove: (delta: 1 | -1) => void;
    onHold: () => void;
    scrollRef: RefObject<ScrollView | null>;
    /** Stay above and below what scrolls. */
    header: ReactNode;
    footer: ReactNode;
    children: ReactNode;
  },
) => ReactNode;
