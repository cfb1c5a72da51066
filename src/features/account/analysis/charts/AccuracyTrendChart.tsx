import { View } from 'react-native';
import Svg from 'react-native-svg';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { percentOf } from '../../../../core/percent';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { accuracyLines } from './chartShapes';
import { AccuracyLine, BucketTexts, ChartText, LEFT, PercentLines } from './PercentGrid';

const PLOT = 130;

interface AccuracyTrendChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  width: number;
}

/** How much was right when. Where nothing was answered the line breaks. */
export function AccuracyTrendChart({ buckets, period, width }: AccuracyTrendChartProps) {
  const plot = width - 42;
  const last = buckets.length - 1;
  const xOf = (index: number) => LEFT + (last > 0 ? (index / last) * plot : plot / 2);
  const lines = accuracyLines(buckets, xOf, PLOT);
  const spoken = buckets
    .filter(({ attempted }) => attempted > 0)
    .map(
      ({ key, correct, attempted }) =>
        `${bucketLabel(key, period)} ${percentOf(correct, attempted)}%`,
    );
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
        {lines.map((line) => (
          <AccuracyLine key={line[0]!.x} points={line} />
        ))}
        <BucketTexts buckets={buckets} xOf={xOf} y={143} />
      </Svg>
    </View>
  );
}
