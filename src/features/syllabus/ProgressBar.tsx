/*
 * Draws a horizontal bar filled to the given percentage, in a tint chosen from that same
 * percentage. The track clips the fill to its rounded ends.
 */
import { View } from 'react-native';
import { progressTint } from '../../syllabus/progress';
import { tints } from '../../ui/theme';

export function ProgressBar({ percent, height }: { percent: number; height: number }) {
  return (
    <View className="flex-1 overflow-hidden rounded-full bg-surface2" style={{ height }}>
      <View
        className="h-full rounded-full"
        style={{ width: `${percent}%`, backgroundColor: tints[progressTint(percent)] }}
      />
    </View>
  );
}
