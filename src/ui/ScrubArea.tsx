import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { ScrubArea as ScrubAreaType } from './scrubTypes';

/** Less than the swipes between sections and tabs need, so that this gesture wins. */
const ACTIVE_X = 5;
const FAIL_Y = 10;

export const ScrubArea: ScrubAreaType = ({ onTouch, children }) => {
  'use memo'; // Rendered at every move of the finger, which must not replace the gesture in progress.
  const scrub = Gesture.Pan()
    .withTestId('scrub')
    .runOnJS(true)
    .activeOffsetX([-ACTIVE_X, ACTIVE_X])
    .failOffsetY([-FAIL_Y, FAIL_Y])
    .onBegin(({ x }) => onTouch(x))
    .onUpdate(({ x }) => onTouch(x));
  return (
    <GestureDetector gesture={scrub}>
      <View collapsable={false}>{children}</View>
    </GestureDetector>
  );
};
