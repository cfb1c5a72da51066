/*
 * Draws the accuracy of each bucket as dots joined by lines, over a grid from 0 to 100 percent.
 * The buckets are spread evenly over the width, and `xOf` gives the same x to a bucket's dot and
 * its label. The drawing is hidden from screen readers, which get one spoken sentence on the outer
 * view instead.
 */
import { View } from 'react-native';
import Svg, { Circle, Polyline } from 'react-native-svg';
import type { ReportPeriod } from '../../../api/shapes/study';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { accuracyLines, accuracyOf, chartColors, labelStep, pointsOf } from './chartShapes';
import { ChartText, LEFT, PercentLines } from './PercentGrid';

/**
 * The height of the plot: y is 0 at 100% and 130 at 0%. The labels of the buckets stand below it,
 * at 143.
 */
const PLOT = 130;

interface AccuracyTrendChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  width: number;
}

/** How much was right when. Where nothing was answered the line breaks. */
export function AccuracyTrendChart({ buckets, period, width }: AccuracyTrendChartProps) {
  // The 42 are `LEFT` (26) before the plot and 16 after it, the same 16 at which the grid lines
  // end.
  const plot = width - 42;
  const last = buckets.length - 1;
  // With a width of 342 the plot is 300 wide, so index 3 of 7 buckets is at 26 + 3 / 6 * 300 =
  // 176. A single bucket goes to the middle, since 0 / 0 would give NaN.
  const xOf = (index: number) => LEFT + (last > 0 ? (index / last) * plot : plot / 2);
  const lines = accuracyLines(buckets, xOf, PLOT);
  // A label stands at each index that `step` divides: with 3, at 0, 3, 6 and so on.
  const step = labelStep(buckets.length);
  const spoken = buckets
    .filter(({ attempted }) => attempted > 0)
    .map((bucket) => `${bucketLabel(bucket.key, period)} ${accuracyOf(bucket)}%`);
  return (
    <View accessible role="img" aria-label={`Accuracy: ${spoken.join(', ')}`}>
      {/* Room above for the dot at 100%. */}
      <Svg aria-hidden width={width} height={152} viewBox={`0 -4 ${width} 152`}>
        <PercentLines height={PLOT} right={width - 16} />
        <ChartText x={0} y={9}>
          100%
        </ChartText>
        <ChartText x={0} y={68}>
          50%
        </ChartText>
        <ChartText x={0} y={PLOT}>
          0%
        </ChartText>
        {lines
          .filter((line) => line.length > 1)
          .map((line) => (
            <Polyline
              key={line[0]!.x}
              points={pointsOf(line)}
              fill="none"
              stroke={chartColors.accuracy}
              strokeWidth={2}
              strokeLinejoin="round"
              strokeLinecap="round"
            />
          ))}
        {lines.flat().map(({ x, y }) => (
          <Circle key={x} cx={x} cy={y} r={3} fill={chartColors.accuracy} />
        ))}
        {buckets.map(({ key, label }, index) =>
          index % step ? null : (
            <ChartText key={key} x={xOf(index)} y={143} align="middle">
              {label}
            </ChartText>
          ),
        )}
      </Svg>
    </View>
  );
}
