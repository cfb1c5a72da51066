import { useRef } from 'react';
import { View } from 'react-native';
import { ACTIVE_X, FAIL_Y, resolveSectionSwipe } from './decisions';
import type { SwipeArea as SwipeAreaType } from './types';
import { useTouchPan } from './useTouchPan';

export const SwipeArea: SwipeAreaType = ({ onSwipe, enabled = true, style, children }) => {
  const area = useRef<View>(null);
  useTouchPan(area, {
    activeX: ACTIVE_X,
    failY: FAIL_Y,
    onEnd: (pan) => {
      const step = resolveSectionSwipe({ ...pan, screenWidth: window.innerWidth });
      if (step && enabled) onSwipe(step, pan.startY);
    },
  });
  return (
    <View ref={area} className="flex-1 touch-pan-y select-none" style={style}>
      {children}
    </View>
  );
};
