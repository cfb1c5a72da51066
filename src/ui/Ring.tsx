import Svg, { Circle } from 'react-native-svg';

interface RingProps {
  size: number;
  strokeWidth: number;
  percent: number;
  color: string;
  /** The colour of the rest of the circle. */
  trackColor?: string;
}

/** A progress ring. Screen readers skip it: a text beside it or inside it must say the same. */
export function Ring({ size, strokeWidth, percent, color, trackColor = '#9ca3af40' }: RingProps) {
  const middle = size / 2;
  const radius = (size - strokeWidth) / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: middle, cy: middle, r: radius, strokeWidth, fill: 'none' };
  return (
    <Svg aria-hidden width={size} height={size}>
      <Circle {...circle} stroke={trackColor} />
      {percent > 0 && (
        <Circle
          {...circle}
          stroke={color}
          strokeLinecap="round"
          strokeDasharray={[(length * Math.min(100, percent)) / 100, length]}
          transform={`rotate(-90 ${middle} ${middle})`}
        />
      )}
    </Svg>
  );
}
