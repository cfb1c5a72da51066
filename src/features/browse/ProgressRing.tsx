/*
 * Draws a grey circle with an indigo arc over it for the percentage, and the number in the middle.
 * While the percentage is null, only the grey circle shows and screen readers get no value.
 */
import { Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { tints } from '../../ui/theme';

const STROKE = 4;

interface ProgressRingProps {
  /** Null while it isn't known. */
  percent: number | null;
  size?: number;
}

/** How much of the level is ticked. */
export function ProgressRing({ percent, size = 52 }: ProgressRingProps) {
  // A stroke lies half on each side of its path, so the radius is shortened by half of it. At size
  // 52 the middle is 26 and the radius 24, and the outer edge just touches the box.
  const middle = size / 2;
  const radius = (size - STROKE) / 2;
  // The circumference, about 150.8 at size 52. At 25 percent the arc is a dash of about 37.7,
  // followed by a gap of a full turn so that no second dash appears. Zero draws no arc at all,
  // since round caps would leave a dot.
  const length = 2 * Math.PI * radius;
  const circle = { cx: middle, cy: middle, r: radius, strokeWidth: STROKE, fill: 'none' };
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
        <Svg width={size} height={size}>
          <Circle {...circle} stroke="#e5e7eb" />
          {percent ? (
            <Circle
              {...circle}
              stroke={tints.indigo}
              strokeLinecap="round"
              strokeDasharray={[(length * percent) / 100, length]}
              // From the top on.
              transform={`rotate(-90 ${middle} ${middle})`}
            />
          ) : null}
        </Svg>
      </View>
      {percent !== null && (
        <Text allowFontScaling={false} className="text-[11px]/4 font-bold text-text">
          {percent}%
        </Text>
      )}
    </View>
  );
}
