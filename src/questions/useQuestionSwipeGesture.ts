import { useEffect, useState } from 'react';
import { useWindowDimensions, type ScrollViewProps } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { ACTIVE_X, ACTIVE_Y, resolveSwipeDirection, type QuestionSwipe } from './questionSwipe';

/** The last scroll events of a touch may arrive this long after its end. */
const SCROLL_LAG_MS = 50;

interface Latest extends Required<QuestionSwipe> {
  screenWidth: number;
}

interface Point {
  absoluteX: number;
  absoluteY: number;
}

function createSwipe() {
  let latest: Latest | undefined;
  let scrollY = 0;
  /** Undefined after a second finger came: spreading two fingers is no swipe. */
  let start: { x: number; y: number; activeX: number; scrollY: number } | undefined;

  return {
    follow(next: Latest) {
      latest = next;
    },
    scrollTo(y: number) {
      scrollY = y;
    },
    begin({ absoluteX: x, absoluteY: y }: Point) {
      start = { x, y, activeX: x, scrollY };
    },
    activate({ absoluteX }: Point) {
      if (start) start = { ...start, activeX: absoluteX, scrollY };
    },
    cancel() {
      start = undefined;
    },
    end({ absoluteX, absoluteY }: Point) {
      const from = start;
      if (!from) return;
      const turn = (scrolled: number): boolean => {
        if (!latest?.enabled) return false;
        const { onNext, onPrev, screenWidth } = latest;
        const direction = resolveSwipeDirection({
          translationX: absoluteX - from.x,
          translationY: absoluteY - from.y,
          scrolled,
          startX: from.activeX,
          screenWidth,
        });
        if (direction) (direction === 'next' ? onNext : onPrev)();
        return direction !== null;
      };
      // A horizontal swipe counts despite scrolling; a vertical one must wait for the last scroll events.
      if (!turn(Infinity)) setTimeout(() => turn(Math.abs(scrollY - from.scrollY)), SCROLL_LAG_MS);
    },
  };
}

function createGesture(swipe: ReturnType<typeof createSwipe>) {
  // The build makes worklets of these callbacks. They get copies of outer variables, so they can't set any.
  const pan = Gesture.Pan()
    // Scroll offsets are known on the JS thread only.
    .runOnJS(true)
    .activeOffsetX([-ACTIVE_X, ACTIVE_X])
    .activeOffsetY([-ACTIVE_Y, ACTIVE_Y])
    .onBegin((point) => swipe.begin(point))
    .onStart((point) => swipe.activate(point))
    // With `maxPointers(1)` instead, the pan would fail, and the lifted finger would pick an answer.
    .onUpdate(({ numberOfPointers }) => {
      if (numberOfPointers > 1) swipe.cancel();
    })
    // The event's own translation would count only from where the pan became active.
    .onEnd((point, isComplete) => {
      if (isComplete) swipe.end(point);
    });
  // Without a gesture of its own, the scroll view would take the touch away from the pan.
  const scroll = Gesture.Native().runOnJS(true).shouldCancelWhenOutside(false);
  return Gesture.Simultaneous(pan, scroll);
}

/** `gesture` wraps the scroll view, which must call `onScroll` every 16 ms. */
export function useQuestionSwipeGesture({ onNext, onPrev, enabled = true }: QuestionSwipe) {
  const { width: screenWidth } = useWindowDimensions();
  const [swipe] = useState(createSwipe);
  const [gesture] = useState(() => createGesture(swipe));
  useEffect(() => swipe.follow({ onNext, onPrev, enabled, screenWidth }));
  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent }) =>
    swipe.scrollTo(nativeEvent.contentOffset.y);
  return { gesture, onScroll };
}
