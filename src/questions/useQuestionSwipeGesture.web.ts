/*
 * Recognises swipes in a browser from touch events on the document. The handlers share `start`:
 * `begin` sets it for a single finger on the content, `move` adds where the swipe became active,
 * and `end` resolves the direction, turns and clears it. The scroll offset is read from the
 * element itself, so the returned `onScroll` has nothing to do, and the returned pan is disabled.
 */
import { useEffect, useEffectEvent } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  ACTIVE_X,
  ACTIVE_Y,
  resolveSwipeDirection,
  type SwipeDirection,
  type UseQuestionSwipeGesture,
} from './questionSwipe';

/** Browsers end a pan as soon as they scroll, but go on telling of its touches: those are read. */
export const useQuestionSwipeGesture: UseQuestionSwipeGesture = ({
  onNext,
  onPrev,
  scrollRef,
  enabled = true,
}) => {
  // Being an effect event, it calls the latest callbacks without being a dependency. Otherwise new
  // callbacks would run the effect again and lose a touch under way.
  const turn = useEffectEvent((direction: SwipeDirection) =>
    direction === 'next' ? onNext() : onPrev(),
  );

  useEffect(() => {
    if (!enabled) return undefined;
    const contentOf = () => scrollRef.current?.getScrollableNode() as HTMLElement | undefined;
    let start: { x: number; y: number; active?: { x: number; scrollTop: number } } | undefined;

    // A second finger comes with two `touches` and so clears `start`: a pinch turns nothing.
    const begin = ({ touches, target }: TouchEvent) => {
      const isOurs = touches.length === 1 && contentOf()?.contains(target as Node);
      start = isOurs ? { x: touches[0]!.clientX, y: touches[0]!.clientY } : undefined;
    };
    const move = ({ touches }: TouchEvent) => {
      const content = contentOf();
      // Once `active` is set, it stays: later moves must not shift the point from which scrolling
      // is measured.
      if (!start || start.active || !content) return;
      const { clientX, clientY } = touches[0]!;
      if (Math.abs(clientX - start.x) > ACTIVE_X || Math.abs(clientY - start.y) > ACTIVE_Y) {
        start.active = { x: clientX, scrollTop: content.scrollTop };
      }
    };
    const end = ({ changedTouches }: TouchEvent) => {
      const content = contentOf();
      if (start?.active && content) {
        // The lifted finger is no longer in `touches`, only in `changedTouches`. Travel counts
        // from the first contact, so 200 to 140 gives -60, but `startX` is where the swipe became
        // active.
        const direction = resolveSwipeDirection({
          translationX: changedTouches[0]!.clientX - start.x,
          translationY: changedTouches[0]!.clientY - start.y,
          scrolled: Math.abs(content.scrollTop - start.active.scrollTop),
          startX: start.active.x,
          screenWidth: window.innerWidth,
        });
        if (direction) turn(direction);
      }
      start = undefined;
    };
    const cancel = () => {
      start = undefined;
    };

    const listening = new AbortController();
    // One `abort` removes all four listeners, and `passive` lets the browser scroll without
    // waiting for them.
    const options = { passive: true, signal: listening.signal };
    document.addEventListener('touchstart', begin, options);
    document.addEventListener('touchmove', move, options);
    document.addEventListener('touchend', end, options);
    document.addEventListener('touchcancel', cancel, options);
    return () => listening.abort();
  }, [enabled, scrollRef]);

  return { gesture: Gesture.Pan().enabled(false), onScroll: () => {} };
};
