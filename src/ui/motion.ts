import { useSyncExternalStore } from 'react';
import { AccessibilityInfo, Platform, Pressable } from 'react-native';
import Animated, {
  Easing,
  FadeInDown,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { createListeners } from '../core/listeners';

let reduceMotion = false;
let isWatching = false;
const listeners = createListeners();

function setReduceMotion(value: boolean) {
  reduceMotion = value;
  listeners.call();
}

function subscribe(listener: () => void) {
  if (!isWatching) {
    // One platform listener for every button and card, for the whole run.
    isWatching = true;
    AccessibilityInfo.addEventListener('reduceMotionChanged', setReduceMotion);
    AccessibilityInfo.isReduceMotionEnabled().then(setReduceMotion, () => {
      // Unknown counts as off.
    });
  }
  return listeners.add(listener);
}

/** Whether the system asks for less motion; follows the setting while the app runs. */
export const useReduceMotion = (): boolean => useSyncExternalStore(subscribe, () => reduceMotion);

/** The `entering` of an animated list item, by its position: items rise into place one by one. */
export function useEnter(index = 0, offset = 12) {
  const rise = FadeInDown.delay(45 * Math.min(index, 12))
    .duration(320)
    // The cubic ease-out as a Bézier curve: browsers take no other form.
    .easing(Easing.bezier(1 / 3, 1, 2 / 3, 1))
    .reduceMotion(ReduceMotion.System);
  // In a browser, initial values would leave the item at a fixed place once it has arrived.
  return Platform.OS === 'web'
    ? rise
    : rise.withInitialValues({ opacity: 0, transform: [{ translateY: offset }] });
}

export const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** Shrinks an `AnimatedPressable` a little while it is held down. */
export function usePressScale(scale = 0.97) {
  const isStill = useReduceMotion();
  const current = useSharedValue(1);
  const style = useAnimatedStyle(() => ({ transform: [{ scale: current.get() }] }));
  return {
    style,
    onPressIn: () => {
      if (isStill) return;
      current.set(withTiming(scale, { duration: 90, easing: Easing.out(Easing.quad) }));
    },
    onPressOut: () => {
      current.set(isStill ? 1 : withSpring(1, { damping: 14, stiffness: 260 }));
    },
  };
}
