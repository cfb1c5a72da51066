import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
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

export const defineMotion: DefineMotion = ({ animationName, ...steps }) =>
  StyleSheet.create({ motion: { ...steps, animationKeyframes: animationName } as ViewStyle })
    .motion;

export const MovingView: MovingViewType = ({ motion, style, ...props }) => {
  const isStill = useReduceMotion();
  return <View {...props} style={[!isStill && motion, style]} />;
};

/** Not animated by CSS: its animations restart whenever a hidden screen is shown again. */
export const RisingView: RisingViewType = ({ index = 0, ...props }) => {
  const isStill = useReduceMotion();
  const view = useRef<View>(null);
  const rise = useEffectEvent(() => {
    if (isStill) return;
    // In a browser, the ref of a view is its HTML element.
    (view.current as unknown as HTMLElement).animate(
      [
        { opacity: 0, transform: 'translateY(12px)' },
        { opacity: 1, transform: 'none' },
      ],
      { delay: riseDelay(index), duration: 320, easing: 'ease-out', fill: 'backwards' },
    );
  });
  // Starts before the first paint, which would show the view in its final place.
  useLayoutEffect(() => rise(), []);
  return <View {...props} ref={view} />;
};

export const ShrinkingTappable: ShrinkingTappableType = ({ className = '', style, ...props }) => {
  const isStill = useReduceMotion();
  const held = { transform: [{ scale: HELD_SCALE }] };
  return (
    <Tappable
      {...props}
      className={`transition-transform ${className}`}
      style={({ pressed }) => [style, pressed && !isStill && held]}
    />
  );
};
