import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { SidewaysScroll as SidewaysScrollType } from './types';

export const SidewaysScroll: SidewaysScrollType = ({ className, children }) => {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  return (
    // Without a gesture of its own, a quick finger would be a swipe before it scrolls.
    <GestureDetector gesture={Gesture.Native().disallowInterruption(true)}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        className={className}
        // Even with nothing to scroll, it would keep the finger for itself.
        scrollEnabled={length > room}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
        onContentSizeChange={setLength}
      >
        {children}
      </ScrollView>
    </GestureDetector>
  );
};
