import type { ReactNode, Ref } from 'react';
import type { ScrollView, ViewProps } from 'react-native';
import type { SwipeReach } from './decisions';

/** Hears of horizontal swipes across what it holds. */
export type SwipeArea = (
  props: Pick<ViewProps, 'style' | 'children'> & {
    /** To the left is a step on, to the right a step back. `startY` is where the finger went down. */
    onSwipe: (step: -1 | 1, startY: number) => void;
    reach?: SwipeReach;
  },
) => ReactNode;

/** Scrolls sideways what has no room. Within a `SwipeArea`, its finger swipes nothing else. */
export type SidewaysScroll = (props: {
  ref?: Ref<ScrollView>;
  className?: string;
  /** Chips: the arrow to the rest stands after them, not over the last one. */
  ofChips?: boolean;
  /** Without an arrow to the rest: something else leads there. */
  isPlain?: boolean;
  children: ReactNode;
}) => ReactNode;
