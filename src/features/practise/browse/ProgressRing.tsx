/*
 * Draws a ring filled to a percentage with the figure in its middle, and reports the value to
 * screen readers as a progress bar; while it is null, the ring stays empty, the figure is left out
 * and no current value is reported.
 */
import { Text, View } from 'react-native';
import { Ring } from '../../../ui/Ring';
import { tints } from '../../../ui/theme';

interface ProgressRingProps {
  /** Null while it isn't known. */
  percent: number | null;
  /**
   * Width and height alike; the figure inside keeps its text size whatever this is.
   */
  size?: number;
}

/** How much of the level is ticked. */
export function ProgressRing({ percent, size = 52 }: ProgressRingProps) {
  return (
    <View
      accessible
      role="progressbar"
      aria-label="Done"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent ?? undefined}
      className="items-center justify-center"
      style={{ width: size, height: size }}
    >
      <View aria-hidden className="absolute inset-0">
        <Ring size={size} strokeWidth={4} percent={percent ?? 0} color={tints.indigo} />
      </View>
      {percent !== null && (
        <Text allowFontScaling={false} className="text-[11px]/4 font-bold text-text">
          {percent}%
        </Text>
      )}
    </View>
  );
}
