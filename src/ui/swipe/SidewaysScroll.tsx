import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Gesture, GestureDetector, State } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import type { SidewaysScroll as SidewaysScrollType } from './types';
import { useSidewaysHint } from './useSidewaysHint';

/** Android's own: a touch that has moved further goes to the view that scrolls its way. */
const TOUCH_SLOP = 8;

export const SidewaysScroll: SidewaysScrollType = ({
  ref,
  className,
  ofChips,
  isPlain,
  onScroll,
  onTouchStart,
  onLayout,
  children,
}) => {
  const { isLong, frame, scrolling, hint } = useSidewaysHint(ofChips, onScroll);
  const start = useSharedValue({ x: 0, y: 0 });
  // Without a gesture of its own, a quick move would count as a swipe before it scrolls. A thumb moves in an arc, so
  // scrolling goes on when it leaves the line. Built once: the arrows redraw the line while it scrolls.
  const [scroll] = useState(() =>
    Gesture.Native()
      .disallowInterruption(true)
      .shouldCancelWhenOutside(false)
      .onTouchesDown(({ allTouches: [finger] }) => {
        start.set({ x: finger!.absoluteX, y: finger!.absoluteY });
      })
      // The line would take any touch that has passed the slop sideways, also that of a quick flick up or down.
      .onTouchesMove(({ allTouches: [finger], state }, touch) => {
        const x = Math.abs(finger!.absoluteX - start.get().x);
        const y = Math.abs(finger!.absoluteY - start.get().y);
        if (state === State.BEGAN && x > TOUCH_SLOP && y > x) touch.fail();
      }),
  );
  return (
    <View {...frame} onTouchStart={onTouchStart}>
      <GestureDetector gesture={scroll}>
        {/* Disabled if everything fits: an enabled one would still block swipes. */}
        <ScrollView
          ref={ref}
          {...scrolling}
          scrollEnabled={isLong}
          // Otherwise, the first tap after typing only closes the keyboard.
          keyboardShouldPersistTaps="handled"
          className={className}
          onLayout={onLayout}
        >
          {children}
        </ScrollView>
      </GestureDetector>
      {!isPlain && hint}
    </View>
  );
};
