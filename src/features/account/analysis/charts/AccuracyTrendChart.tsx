/*
 * Turns the buckets into percentages once, and uses them both for the line and for the text that a
 * screen reader speaks in place of the chart.
 */
import { View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { percentOf } from '../../../../core/percent';
import { ChartFrame } from '../../../../ui/chart/ChartFrame';
import { ChartLines, PERCENT_MARKS } from '../../../../ui/chart/ChartLines';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { chartColors } from './chartShapes';

const HEIGHT = 130;

interface AccuracyTrendChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
}

/** The accuracy over time. The line is interrupted where nothing was answered. */
export function AccuracyTrendChart({ buckets, period }: AccuracyTrendChartProps) {
  // Null and 0 differ: 0 right of 5 is a point on the line, while 0 of 0 is a gap.
  const percents = buckets.map(({ correct, attempted }) =>
    attempted > 0 ? percentOf(correct, attempted) : null,
  );
  // Empty buckets are dropped inside flatMap, not filtered out before it, so that index still
  // matches percents.
  const spoken = buckets.flatMap(({ key }, index) =>
    percents[index] === null ? [] : [`${bucketLabel(key, period)} ${percents[index]}%`],
  );
  return (
    <View accessible role="img" aria-label={`Accuracy: ${spoken.join(', ')}`}>
      <ChartFrame height={HEIGHT} marks={PERCENT_MARKS} labels={buckets.map(({ label }) => label)}>
        <ChartLines height={HEIGHT} lines={[{ color: chartColors.accuracy, percents }]} />
      </ChartFrame>
    </View>
  );
}
