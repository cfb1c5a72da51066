import type { ReactNode } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import type { TappableProps } from './Tappable';

// How things move. The phone (motion.tsx) moves them on the thread that draws, a browser
// (motion.web.tsx) by its style sheet. Who asks the system for less motion gets none.

interface Pose {
  opacity?: number;
  /** As in CSS, with its units: a browser takes no list here. */
  transform?: string;
}

/** The properties of a CSS animation, with its keyframes in the place of their name. */
interface MotionSteps extends Pose {
  /** By `from`, `to` or a percentage of the duration. */
  animationName: Record<string, Pose>;
  animationDuration: `${number}ms`;
  animationTimingFunction?: 'linear' | 'ease-in-out' | 'ease-out';
  animationDirection?: 'alternate';
  animationIterationCount?: 'infinite';
}

/** Call it once, outside components. A pose beside the steps is how the view stands without them. */
export type DefineMotion = (steps: MotionSteps) => ViewStyle;

/** A view that moves as defined, from when it is mounted. */
export type MovingView = (props: ViewProps & { motion: ViewStyle }) => ReactNode;

/** An item that rises into place when it is mounted: the first at once, each later one after it. */
export type RisingView = (props: ViewProps & { index?: number }) => ReactNode;

/** In milliseconds. A long list doesn't keep its last items waiting. */
export const riseDelay = (index: number) => 45 * Math.min(index, 12);

export const HELD_SCALE = 0.98;

/** A `Tappable` that shrinks a little while it is held down. */
export type ShrinkingTappable = (
  props: Omit<TappableProps, 'style' | 'onPressIn' | 'onPressOut'> & {
    style?: StyleProp<ViewStyle>;
  },
) => ReactNode;
