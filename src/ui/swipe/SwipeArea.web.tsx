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
      const step = resolveSectionSwipe({ ...pan, screenWidth: window.innerWidth, minX });
      if (step) onSwipe(step, pan.startY);
    },
  });
  return (
    <View ref={area} className="flex-1 touch-pan-y select-none" style={style}>
      {children}
    </View>
  );
};
