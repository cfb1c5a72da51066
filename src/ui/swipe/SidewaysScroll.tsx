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
  return (
    <View {...frame} onTouchStart={onTouchStart}>
      {/* Without its own gesture, a quick move would count as a swipe before it scrolls. */}
      <GestureDetector gesture={Gesture.Native().disallowInterruption(true)}>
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
