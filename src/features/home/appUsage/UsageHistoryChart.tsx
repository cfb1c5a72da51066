import { View } from 'react-native';
import { formatDuration } from '../../../core/telemetry/usageText';
import { ChartBars } from '../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../ui/chart/ChartFrame';
import { tints, withAlpha } from '../../../ui/theme';
import { axisLabel, axisMarks, bucketLabel, type Granularity } from './usageChart';

const HEIGHT = 170;

interface UsageHistoryChartProps {
  data: { key: string; seconds: number }[];
  bestKey?: string;
  granularity: Granularity;
}

/** The time in the app by days, weeks or months. */
export function UsageHistoryChart({ data, bestKey, granularity }: UsageHistoryChartProps) {
  const marks = axisMarks(Math.max(0, ...data.map(({ seconds }) => seconds)));
  const top = marks.at(-1) ?? 1;
  const bars = data.map(({ key, seconds }) => ({
    key,
    parts: [
      {
        color: key === bestKey ? tints.indigo : withAlpha(tints.indigo, '80'),
        height: (seconds / top) * HEIGHT,
      },
    ],
  }));
  const spoken = data
    .filter(({ seconds }) => seconds > 0)
    .map(({ key, seconds }) =>
      [bucketLabel(key, granularity), formatDuration(seconds, { compact: true })].join(' '),
    );
  return (
    <View accessible role="img" aria-label={`Time in the app: ${spoken.join(', ')}`}>
      <ChartFrame
        height={HEIGHT}
        marks={marks.map(axisLabel).reverse()}
        labels={data.map(({ key }) => bucketLabel(key, granularity))}
        endsToday
      >
        <ChartBars bars={bars} />
      </ChartFrame>
    </View>
  );
}
