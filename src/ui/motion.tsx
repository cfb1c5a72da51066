/*
 * Animates views with Reanimated: by CSS-like steps, by a rise on mounting, and by a shrink while
 * pressed. For users who want less motion, the steps and the shrink depend on `useReduceMotion`,
 * while the rise leaves the check to Reanimated.
 */
import Animated, {
  Easing,
  FadeInDown,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import {
  HELD_SCALE,
  riseDelay,
  type DefineMotion,
  type MovingView as MovingViewType,
  type RisingView as RisingViewType,
  type ShrinkingTappable as ShrinkingTappableType,
} from './motionShared';
import { Tappable } from './Tappable';
import { useReduceMotion } from './useReduceMotion';

export const defineMotion: DefineMotion = (steps) => steps;

export const MovingView: MovingViewType = ({ motion, style, ...props }) => {
  const isStill = useReduceMotion();
  return <Animated.View {...props} style={[!isStill && motion, style]} />;
};

/**
 * The item at index 3 starts after 135 ms; from index 12 on, all start after 540 ms.
 */
export const RisingView: RisingViewType = ({ index = 0, ...props }) => (
  <Animated.View
    {...props}
    entering={FadeInDown.delay(riseDelay(index))
      .duration(320)
      .easing(Easing.bezier(1 / 3, 1, 2 / 3, 1))
      .reduceMotion(ReduceMotion.System)
      .withInitialValues({ opacity: 0, transform: [{ translateY: 12 }] })}
  />
);

const AnimatedTappable = Animated.createAnimatedComponent(Tappable);

export const ShrinkingTappable: ShrinkingTappableType = ({ style, ...props }) => {
  const isStill = useReduceMotion();
  const scale = useSharedValue(1);
  const shrink = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <AnimatedTappable
      {...props}
      style={[style, shrink]}
      onPressIn={() => {
        // Only the shrinking is skipped here. The release still sets the scale to 1, so a view
        // can't stay small if the setting is switched on while it is held.
        if (isStill) return;
        scale.set(withTiming(HELD_SCALE, { duration: 90, easing: Easing.out(Easing.quad) }));
      }}
      onPressOut={() => {
        // With Reanimated's default mass, the view would tremble for seconds.
        scale.set(isStill ? 1 : withSpring(1, { damping: 14, stiffness: 260, mass: 0.2 }));
      }}
    />
  );
};
