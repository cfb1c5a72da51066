/*
 * Makes a card that can be dragged after a long press and springs to its place. The gesture moves
 * shared values on the UI thread, without a React render for each step; `lift` and `drop` are
 * scheduled on the React Native thread, because they call the parent.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { Point } from './dragTypes';
import { tapFeedback } from './haptics';
import { LIFT_AFTER_MS, LIFTED_SCALE, type Liftable as LiftableType } from './liftTypes';

/** Reanimated's default mass and stiffness need a damping of 120: with less, a card would swing for seconds. */
const SPRING = { mass: 0.5, stiffness: 200 };

/**
 * Damping 20 is critical for this spring, 2 × √(0.5 × 200), so the card arrives without
 * overshooting.
 */
const glide = (value: SharedValue<number>, target: number) =>
  value.set(withSpring(target, { ...SPRING, damping: 20 }));

export const Liftable: LiftableType = ({ position, width, onLift, land, children }) => {
  const x = useSharedValue(position.x);
  const y = useSharedValue(position.y);
  const start = useSharedValue(position);
  const isLifted = useSharedValue(false);

  useEffect(() => {
    glide(x, position.x);
    glide(y, position.y);
  }, [x, y, position.x, position.y]);

  // The gesture doesn't report its end if the card is unmounted during the drag.
  const [isHeld, setHeld] = useState(false);
  const endLift = useEffectEvent(() => onLift(false));
  // The cleanup runs on a drop as well as on unmounting, so each lift is followed by one
  // `onLift(false)`.
  useEffect(() => (isHeld ? () => endLift() : undefined), [isHeld]);

  const lift = () => {
    setHeld(true);
    tapFeedback();
    onLift(true);
  };
  const drop = (dropped: Point) => {
    // `land` returns where the card comes to rest. If that is its old place, `position` doesn't
    // change and the effect above stays idle, hence the glide here.
    const rest = land(dropped);
    glide(x, rest.x);
    glide(y, rest.y);
    setHeld(false);
  };
  const drag = Gesture.Pan()
    .activateAfterLongPress(LIFT_AFTER_MS)
    .onStart(() => {
      // The drag starts from where the card is drawn, which may be midway through a glide.
      start.set({ x: x.get(), y: y.get() });
      isLifted.set(true);
      scheduleOnRN(lift);
    })
    .onUpdate(({ translationX, translationY }) => {
      x.set(start.get().x + translationX);
      y.set(start.get().y + translationY);
    })
    .onEnd(() => {
      isLifted.set(false);
      scheduleOnRN(drop, { x: x.get(), y: y.get() });
    });

  const look = useAnimatedStyle(() => ({
    zIndex: isLifted.get() ? 30 : 1,
    elevation: isLifted.get() ? 12 : 2,
    transform: [
      { translateX: x.get() },
      { translateY: y.get() },
      { scale: withSpring(isLifted.get() ? LIFTED_SCALE : 1, { ...SPRING, damping: 18 }) },
    ],
  }));
  return (
    <GestureDetector gesture={drag}>
      <Animated.View className="absolute top-0 left-0 rounded-2xl" style={[{ width }, look]}>
        {children}
      </Animated.View>
    </GestureDetector>
  );
};
