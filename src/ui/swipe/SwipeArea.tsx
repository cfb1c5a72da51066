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
  /** Where the finger went down, or null after a second one came: spreading two fingers is no swipe. */
  const start = useSharedValue<{ x: number; y: number } | null>(null);

  const pan = Gesture.Pan()
    .activeOffsetX([-activeX, activeX])
    .failOffsetY([-failY, failY])
    .onBegin(({ absoluteX: x, absoluteY: y }) => {
      start.set({ x, y });
    })
    // With `maxPointers(1)` instead, the pan would fail, and the lifted finger would press what is below it.
    .onUpdate(({ numberOfPointers }) => {
      if (numberOfPointers > 1) start.set(null);
    })
    // The event's own translation would leave out the distance before the pan became active.
    .onEnd(({ absoluteX, absoluteY, translationX }, isComplete) => {
      const from = start.get();
      if (!isComplete || !from) return;
      // If the first finger has left for a second one, the distance from its start may point the wrong way.
      if (translationX * (absoluteX - from.x) < 0) return;
      const step = resolveSectionSwipe({
        translationX: absoluteX - from.x,
        translationY: absoluteY - from.y,
        startX: from.x,
        screenWidth,
        minX,
      });
      if (step) scheduleOnRN(onSwipe, step, from.y);
    });
  return (
    <GestureDetector gesture={pan}>
      <View className="flex-1" style={style}>
        {children}
      </View>
    </GestureDetector>
  );
};
