import { ScrollView, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { SidewaysScroll as SidewaysScrollType } from './types';
import { useMoreBeside } from './useMoreBeside';

export const SidewaysScroll: SidewaysScrollType = ({
  ref,
  className,
  ofChips,
  isPlain,
  children,
}) => {
  const { isLong, scrolling, hint } = useMoreBeside(ofChips);
  return (
    <View className={ofChips ? 'flex-row items-center' : ''}>
      {/* Without a gesture of its own, a quick finger would be a swipe before it scrolls. */}
      <GestureDetector gesture={Gesture.Native().disallowInterruption(true)}>
        {/* Even with nothing to scroll, it would keep the finger for itself. */}
        <ScrollView ref={ref} {...scrolling} scrollEnabled={isLong} className={className}>
          {children}
        </ScrollView>
      </GestureDetector>
      {!isPlain && hint}
    </View>
  );
};
