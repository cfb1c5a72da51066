import { Pressable } from 'react-native';
import Animated, {
  Easing,
  FadeInDown,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import type {
  DefineMotion,
  MovingView as MovingViewType,
  RisingView as RisingViewType,
  ShrinkingPressable as ShrinkingPressableType,
} from './motionTypes';
import { useReduceMotion } from './useReduceMotion';

export const defineMotion: DefineMotion = (steps) => steps;

export const MovingView: MovingViewType = ({ motion, style, ...props }) => {
  const isStill = useReduceMotion();
  return <Animated.View {...props} style={[!isStill && motion, style]} />;
};

export const RisingView: RisingViewType = ({ index = 0, ...props }) => (
  <Animated.View
    {...props}
    entering={FadeInDown.delay(45 * Math.min(index, 12))
      .duration(320)
      .easing(Easing.bezier(1 / 3, 1, 2 / 3, 1))
      .reduceMotion(ReduceMotion.System)
      .withInitialValues({ opacity: 0, transform: [{ translateY: 12 }] })}
  />
);

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);
const HELD_SCALE = { card: 0.98, button: 0.97 };

export const ShrinkingPressable: ShrinkingPressableType = ({ as, style, ...props }) => {
  const isStill = useReduceMotion();
  const scale = useSharedValue(1);
  const shrink = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <AnimatedPressable
      {...props}
      style={[style, shrink]}
      onPressIn={() => {
        if (isStill) return;
        scale.set(withTiming(HELD_SCALE[as], { duration: 90, easing: Easing.out(Easing.quad) }));
      }}
      onPressOut={() => {
        scale.set(isStill ? 1 : withSpring(1, { damping: 14, stiffness: 260 }));
      }}
    />
  );
};
