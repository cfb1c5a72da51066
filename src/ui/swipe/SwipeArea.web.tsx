/*
 * Reports sideways swipes in the browser. `useTouchPan` follows the finger and hands over the
 * finished pan, which the shared decision turns into a step.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { resolveSectionSwipe, SECTION_REACH } from './decisions';
import type { SwipeArea as SwipeAreaType } from './types';
import { useTouchPan } from './useTouchPan';

export const SwipeArea: SwipeAreaType = ({
  onSwipe,
  reach: { activeX, failY, minX } = SECTION_REACH,
  style,
  children,
}) => {
  const area = useRef<View>(null);
  useTouchPan(area, {
    activeX,
    failY,
    onEnd: (pan) => {
      // The pan's start is measured from the viewport's left edge, so the viewport's width locates
      // the right one.
      const step = resolveSectionSwipe({ ...pan, screenWidth: window.innerWidth, minX });
      if (step) onSwipe(step, pan.startY);
    },
  });
  return (
    <View
      ref={area}
      // A finger that rests before it swipes would select a word.
      className="flex-1 touch-pan-y select-none in-data-mouse:select-auto"
      style={style}
    >
      {children}
    </View>
  );
};
