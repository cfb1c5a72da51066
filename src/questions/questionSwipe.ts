import type { ReactNode, RefObject } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

/** The edges belong to the system's own back gesture. */
const EDGE_GUARD = 24;
export const MIN_X = 55;
const MIN_Y = 50;
/** After a longer scroll, the user was reading, not turning the page. */
const SCROLL_SLOP = 12;
const AXIS_RATIO = 1.4;

/** A worklet, like `resolveSwipeDirection`: some gestures run on the UI thread. */
function isEdgeStart({
  startX,
  screenWidth = 0,
}: {
  startX: number;
  screenWidth?: number;
}): boolean {
  'worklet';
  return startX < EDGE_GUARD || (screenWidth > 0 && startX > screenWidth - EDGE_GUARD);
}

interface Swipe {
  /** From where the finger went down to where it was lifted. */
  translationX: number;
  translationY: number;
  /** How far the content scrolled meanwhile. */
  scrolled: number;
  startX: number;
  screenWidth?: number;
}

type SwipeDirection = 'next' | 'prev';

export function resolveSwipeDirection(swipe: Swipe): SwipeDirection | null {
  'worklet';
  const { translationX, translationY, scrolled } = swipe;
  const x = Math.abs(translationX);
  const y = Math.abs(translationY);
  if (x >= MIN_X && x > AXIS_RATIO * y) {
    if (isEdgeStart(swipe)) return null;
    return translationX < 0 ? 'next' : 'prev';
  }
  if (scrolled > SCROLL_SLOP || y < MIN_Y || x > y) return null;
  return translationY < 0 ? 'next' : 'prev';
}

/** How far a finger must travel before its touch counts as a swipe. */
export const ACTIVE_X = 20;
export const ACTIVE_Y = 18;

export interface QuestionSwipe {
  onNext: () => void;
  onPrev: () => void;
  enabled?: boolean;
}

/** The scroll view of a question. A swipe across it turns to the next or the previous one. */
export type QuestionPage = (
  props: QuestionSwipe & ScrollViewProps & { scrollRef: RefObject<ScrollView | null> },
) => ReactNode;
