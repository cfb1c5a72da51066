import { useEffect, useState } from 'react';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { acceptPress } from '../../../core/acceptPress';
import { ACTIVE_X, resolveSwipeDirection } from '../../../questions/questionSwipe';
import {
  HOLD_MS,
  PERSPECTIVE,
  TAP_MS,
  TURN_MS,
  type TurningCard as TurningCardType,
} from './cardTouch';

/** Gestures have no time of their own. Like that of a touch, this clock counts from the phone's start. */
function touchOf({ absoluteX, absoluteY }: { absoluteX: number; absoluteY: number }) {
  'worklet';
  return { pageX: absoluteX, pageY: absoluteY, timestamp: performance.now() };
}

/** Each render builds the gestures again, so that they call the latest functions. */
export const TurningCard: TurningCardType = ({
  face: { isTurned, isMoving, flip },
  onMove,
  onHold,
  scrollRef,
  header,
  footer,
  children,
  style,
  ...card
}) => {
  const rotation = useSharedValue(0);
  useEffect(() => {
    const degrees = isTurned ? 180 : 0;
    const turn = { duration: TURN_MS, easing: Easing.inOut(Easing.quad) };
    rotation.set(isMoving ? withTiming(degrees, turn) : degrees);
  }, [rotation, isTurned, isMoving]);
  const turning = useAnimatedStyle(() => {
    const degrees = rotation.get();
    // In the second half of the turn, the other side is visible: it must not be mirrored.
    const rotateY = `${degrees > 90 ? degrees - 180 : degrees}deg`;
    return { transform: [{ perspective: PERSPECTIVE }, { rotateY }] };
  });

  const scrollY = useSharedValue(0);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    scrollY.set(contentOffset.y);
  });
  /** Null after a second finger came: spreading two fingers is no swipe. */
  const start = useSharedValue<{ x: number; y: number; scrollY: number } | null>(null);
  // Without its own gesture, the scroll view would cancel the pan.
  const [scroll] = useState(() => Gesture.Native().shouldCancelWhenOutside(false));
  const pan = Gesture.Pan()
    .withTestId('swipe')
    .minDistance(ACTIVE_X)
    .simultaneousWithExternalGesture(scroll)
    .onBegin(({ absoluteX: x, absoluteY: y }) => {
      start.set({ x, y, scrollY: scrollY.get() });
    })
    // Any swipe scrolls the text a little before it is recognised: only later scrolling counts.
    .onStart(() => {
      const from = start.get();
      if (from) start.set({ ...from, scrollY: scrollY.get() });
    })
    // With `maxPointers(1)` instead, the pan would fail, and the lifted finger would turn the card.
    .onUpdate(({ numberOfPointers }) => {
      if (numberOfPointers > 1) start.set(null);
    })
    // The event's own translation would leave out the distance before the pan became active.
    .onEnd(({ absoluteX, absoluteY }, isComplete) => {
      const from = start.get();
      if (!isComplete || !from) return;
      const direction = resolveSwipeDirection({
        translationX: absoluteX - from.x,
        translationY: absoluteY - from.y,
        scrolled: Math.abs(scrollY.get() - from.scrollY),
        startX: from.x,
      });
      if (direction) scheduleOnRN(onMove, direction === 'next' ? 1 : -1);
    });
  const hold = Gesture.LongPress()
    .withTestId('hold')
    .minDuration(HOLD_MS)
    .maxDistance(ACTIVE_X)
    .onStart(() => {
      scheduleOnRN(onHold);
    });
  const press = (touch: ReturnType<typeof touchOf>) => {
    if (acceptPress({ nativeEvent: touch })) flip();
  };
  const tap = Gesture.Tap()
    .withTestId('tap')
    .maxDuration(TAP_MS)
    .onStart((event) => {
      scheduleOnRN(press, touchOf(event));
    });

  return (
    <GestureDetector gesture={Gesture.Race(pan, hold, tap)}>
      <Animated.View {...card} style={[style, turning]}>
        {header}
        <GestureDetector gesture={scroll}>
          <Animated.ScrollView
            ref={scrollRef as never}
            className="flex-1"
            contentContainerClassName="grow"
            scrollEventThrottle={16}
            onScroll={follow}
          >
            {children}
          </Animated.ScrollView>
        </GestureDetector>
        {footer}
      </Animated.View>
    </GestureDetector>
  );
};
