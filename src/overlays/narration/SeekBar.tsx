import { useState } from 'react';
import { View } from 'react-native';

interface SeekBarProps {
  percent: number;
  /** `fraction`: the touched position, from 0 to 1. */
  onSeek: (fraction: number) => void;
  onStep: (step: 1 | -1) => void;
}

/** A touch seeks to that position; a screen reader moves it in steps. */
export function SeekBar({ percent, onSeek, onStep }: SeekBarProps) {
  const [width, setWidth] = useState(1);
  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel="Position"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        onStep(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      // Otherwise `locationX` would be relative to the child that was touched.
      pointerEvents="box-only"
      className="-mt-1 -mb-2 h-11 flex-1 justify-center pb-1"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderRelease={({ nativeEvent }) => onSeek(nativeEvent.locationX / width)}
    >
      <View className="h-1.5 overflow-hidden rounded-full bg-neutral-200 dark:bg-neutral-700">
        <View className="h-full bg-accent" style={{ width: `${percent}%` }} />
      </View>
    </View>
  );
}
