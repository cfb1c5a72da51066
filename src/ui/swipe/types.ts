import type { ReactNode, Ref } from 'react';
import type { ScrollView, ViewProps } from 'react-native';
import type { SwipeReach } from './decisions';

/** Reports horizontal swipes across its children. */
export type SwipeArea = (
  props: Pick<ViewProps, 'style' | 'children'> & {
    /** 1 is a swipe to the left, to the next section; -1 goes back. `startY` is where the finger went down. */
    onSwipe: (step: -1 | 1, startY: number) => void;
    reach?: SwipeReach;
  },
) => ReactNode;

/** Scrolls wide content sideways. Within a `SwipeArea`, scrolling it isn't taken for a swipe. */
export type SidewaysScroll = (props: {
  ref?: Ref<ScrollView>;
  className?: string;
  /** For chips and buttons: arrows show on which side there is more. They stand beside the line, not over it. */
  ofChips?: boolean;
  /** Draws no arrow: something else shows that there is more. */
  isPlain?: boolean;
  /** Called with the distance from the line's start. */
  onScroll?: (x: number) => void;
  onTouchStart?: () => void;
  /** Called when the line's width changes, as by the arrow beside it. */
  onLayout?: () => void;
  children: ReactNode;
}) => ReactNode;
