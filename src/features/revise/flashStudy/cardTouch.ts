import type { ReactNode, RefObject } from 'react';
import type { ScrollView, ViewProps } from 'react-native';
import type { CardFace } from './useCardFace';

/** A tap is no longer than this. */
export const TAP_MS = 250;
/** A long press is at least this long. A press in between does nothing. */
export const HOLD_MS = 450;
export const TURN_MS = 420;
export const PERSPECTIVE = 1400;

/** A card that can be tapped, held and swiped anywhere, and turns over. */
export type TurningCard = (
  props: Pick<ViewProps, 'className' | 'style'> & {
    face: CardFace;
    onMove: (delta: 1 | -1) => void;
    onHold: () => void;
    scrollRef: RefObject<ScrollView | null>;
    /** Header and footer stay in place while the content scrolls. */
    header: ReactNode;
    footer: ReactNode;
    children: ReactNode;
  },
) => ReactNode;
