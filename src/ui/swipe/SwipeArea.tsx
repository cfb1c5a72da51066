import { useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { resolveSectionSwipe, SECTION_REACH } from './decisions';
import type { SwipeArea as SwipeAreaType } from './types';

/** Each render creates a new gesture, which calls the latest `onSwipe`. */
export const SwipeArea: SwipeAreaType = ({ onSwipe, reach = SECTION_REACH, style, children }) => {
  const { activeX, failY, minX } = reach;
  const { width: screenWidth } = useWindowDimensions();
  const start = useSharedValue({ x: 0, y: 0 });

  const pan = Gesture.Pan()
    .activeOffsetX([-activeX, activeX])
    .failOffsetY([-failY, failY])
    .onBegin((event) => {
      start.set({ x: event.absoluteX, y: event.absoluteY });
    })
    .onEnd(({ translationX, translationY }) => {
      const { x: startX, y: startY } = start.get();
      const step = resolveSectionSwipe({ translationX, translationY, startX, screenWidth, minX });
      if (step) scheduleOnRN(onSwipe, step, startY);
    });
  return (
    <GestureDetector gesture={pan}>
      <View className="flex-1" style={style}>
        {children}
      </View>
    </GestureDetector>
  );
};
