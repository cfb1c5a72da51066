import { ScrollView, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { SidewaysScroll as SidewaysScrollType } from './types';
import { useSidewaysHint } from './useSidewaysHint';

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
  // Without a gesture of its own, a quick move would count as a swipe before it scrolls. A thumb moves in an arc, so
  // scrolling goes on when it leaves the line.
  const scroll = Gesture.Native().disallowInterruption(true).shouldCancelWhenOutside(false);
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
