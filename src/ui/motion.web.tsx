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

const rise = defineMotion({
  animationName: { from: { opacity: 0, transform: 'translateY(12px)' } },
  animationDuration: '320ms',
  animationTimingFunction: 'ease-out',
});

export const RisingView: RisingViewType = ({ index = 0, style, ...props }) => {
  const wait = { animationDelay: `${riseDelay(index)}ms`, animationFillMode: 'backwards' };
  return <MovingView {...props} motion={rise} style={[wait as ViewStyle, style]} />;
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
