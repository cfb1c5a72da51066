import Svg, { Circle } from 'react-native-svg';
import { healthScoreColor } from './learningHealth';

const SIZE = 52;
const MIDDLE = SIZE / 2;
const RADIUS = 22;
const LENGTH = 2 * Math.PI * RADIUS;

const circle = { cx: MIDDLE, cy: MIDDLE, r: RADIUS, strokeWidth: 4, fill: 'none' };

/** The score as a share of the circle. It stands beside the number, which says it. */
export const HealthRing = ({ score }: { score: number }) => (
  <Svg aria-hidden width={SIZE} height={SIZE}>
    <Circle {...circle} stroke="#9ca3af40" />
    {score > 0 && (
      <Circle
        {...circle}
        stroke={healthScoreColor(score)}
        strokeLinecap="round"
        strokeDasharray={[(LENGTH * Math.min(100, score)) / 100, LENGTH]}
        // From the top on.
        transform={`rotate(-90 ${MIDDLE} ${MIDDLE})`}
      />
    )}
  </Svg>
);
