import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import type { TappableProps } from './Tappable';

// Animations. The phone (motion.tsx) runs them on its UI thread, a browser (motion.web.tsx) by CSS. Users who ask the
// system for less motion get none.

interface Pose {
  opacity?: number;
  /** A CSS text with units: a browser doesn't accept React Native's list. */
  transform?: string;
}

/** The properties of a CSS animation, with the keyframes themselves in place of their name. */
interface MotionSteps extends Pose {
  /** The keys are `from`, `to` or a percentage of the duration. */
  animationName: Record<string, Pose>;
  animationDuration: `${number}ms`;
  animationTimingFunction?: 'linear' | 'ease-in-out' | 'ease-out';
  animationDirection?: 'alternate';
  animationIterationCount?: 'infinite';
}

/** Call this once, outside components. A pose beside the steps is the view's style without the animation. */
export type DefineMotion = (steps: MotionSteps) => ViewStyle;

/** A view that runs its animation when it is mounted. */
export type MovingView = (props: ViewProps & { motion: ViewStyle }) => ReactNode;

/** An item that rises into place when it is mounted. Items with a higher `index` start later. */
export type RisingView = (props: ViewProps & { index?: number }) => ReactNode;

/** In milliseconds, with a maximum: the last items of a long list would come too late. */
export const riseDelay = (index: number) => 45 * Math.min(index, 12);

export const HELD_SCALE = 0.98;

/** A `Tappable` that shrinks a little while it is held down. */
export type ShrinkingTappable = (
  props: Omit<TappableProps, 'style' | 'onPressIn' | 'onPressOut'> & {
    style?: StyleProp<ViewStyle>;
  },
) => ReactNode;
