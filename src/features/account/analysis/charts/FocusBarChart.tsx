/*
 * Draws the focus time of each bucket as a bar with its duration above it, and gives a screen
 * reader the same durations as one sentence. Bars and axis marks share one maximum in seconds, and
 * seconds become minutes only in the texts.
 */
import { View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { ChartBars } from '../../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../../ui/chart/ChartFrame';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel, formatReportDuration } from '../report/reportPeriods';
import { chartColors, emptyBar, formatAxisMinutes, largest } from './chartShapes';

const HEIGHT = 110;
/** The least top of the scale, in seconds: a bar for a few seconds would otherwise fill the chart. */
const LEAST_MAX = 60;

interface FocusBarChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
}

/** The focus time over time. */
export function FocusBarChart({ buckets, period }: FocusBarChartProps) {
  const max = largest(
    buckets.map(({ focusSeconds }) => focusSeconds),
    LEAST_MAX,
  );
  // A bucket of 1800 seconds under a maximum of 3600 is 55 high, half of HEIGHT. Without focus
  // time, the bucket keeps its place with an empty bar and no value.
  const bars = buckets.map(({ key, focusSeconds }) =>
    focusSeconds > 0
      ? {
          key,
          value: formatAxisMinutes(focusSeconds),
          parts: [{ color: chartColors.focus, height: (focusSeconds * HEIGHT) / max }],
        }
      : { key, parts: emptyBar },
  );
  // Buckets without focus time are left out, so that a long period isn't read as a row of zeros.
  const spoken = buckets
    .filter(({ focusSeconds }) => focusSeconds > 0)
    .map(
      ({ key, focusSeconds }) =>
        `${bucketLabel(key, period)} ${formatReportDuration(focusSeconds)}`,
    );
  return (
    <View accessible role="img" aria-label={`Focus time: ${spoken.join(', ')}`}>
      <ChartFrame
        height={HEIGHT}
        marks={[max, max / 2, 0].map(formatAxisMinutes)}
        labels={buckets.map(({ label }) => label)}
      >
        <ChartBars bars={bars} />
      </ChartFrame>
    </View>
  );
}
