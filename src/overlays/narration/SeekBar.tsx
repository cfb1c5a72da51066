import { useState } from 'react';
import { View } from 'react-native';

interface SeekBarProps {
  /** How much of it is filled. */
  percent: number;
  /** A place on it, as a fraction of its width. */
  onSeek: (fraction: number) => void;
  onStep: (step: 1 | -1) => void;
}

/** A touch anywhere on it leads there; people who hear the screen step through it. */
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
      // Otherwise the place would count from the edge of whatever part was touched.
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
