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
  /** For chips: the arrow that shows that there is more stands after them, not over the last one. */
  ofChips?: boolean;
  /** Draws no arrow: something else shows that there is more. */
  isPlain?: boolean;
  children: ReactNode;
}) => ReactNode;
