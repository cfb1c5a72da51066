import { useWindowDimensions, View } from 'react-native';
import Svg, { Line, Rect, Text } from 'react-native-svg';
import { formatDuration } from '../../../core/telemetry/usageText';
import { tints } from '../../../ui/theme';
import { axisLabel, axisMarks, bucketLabel, slotsOf, type Granularity } from './usageChart';

const LEFT = 34;
const PLOT = 170;

interface UsageHistoryChartProps {
  data: { key: string; seconds: number }[];
  bestKey?: string;
  granularity: Granularity;
  gridColor: string;
  mutedColor: string;
}

/** The time in the app by days, weeks or months. */
export function UsageHistoryChart({
  data,
  bestKey,
  granularity,
  gridColor,
  mutedColor,
}: UsageHistoryChartProps) {
  // The insets of the page and of the card.
  const width = useWindowDimensions().width - 52;
  const { slot, bar, labelEvery } = slotsOf(data.length, width - LEFT - 6);
  const marks = axisMarks(Math.max(0, ...data.map(({ seconds }) => seconds)));
  const top = marks.at(-1) ?? 1;
  const yOf = (seconds: number) => PLOT - (seconds / top) * PLOT;
  const middle = (index: number) => LEFT + (index + 0.5) * slot;
  const spoken = data
    .filter(({ seconds }) => seconds > 0)
    .map(({ key, seconds }) =>
      [bucketLabel(key, granularity), formatDuration(seconds, { compact: true })].join(' '),
    );
  return (
    <View accessible role="img" aria-label={`Time in the app: ${spoken.join(', ')}`}>
      <Svg aria-hidden width={width} height={196}>
        {marks.map((seconds) => (
          <Line
            key={seconds}
            x1={LEFT}
            x2={width - 6}
            y1={yOf(seconds)}
            y2={yOf(seconds)}
            stroke={gridColor}
            strokeWidth={0.5}
            strokeDasharray={[3, 3]}
            opacity={0.6}
          />
        ))}
        {marks.map((seconds) => (
          <Text
            key={seconds}
            x={0}
            y={Math.max(7, yOf(seconds) + 3)}
            fontSize={8}
            fill={mutedColor}
          >
            {axisLabel(seconds)}
          </Text>
        ))}
        {data.map(({ key, seconds }, index) => {
          if (seconds <= 0) return null;
          const height = Math.max(2, (seconds / top) * PLOT);
          return (
            <Rect
              key={key}
              x={middle(index) - bar / 2}
              y={PLOT - height}
              width={bar}
              height={height}
              rx={2}
              fill={tints.indigo}
              opacity={key === bestKey ? 1 : 0.5}
            />
          );
        })}
        {data.map(({ key }, index) =>
          index % labelEvery ? null : (
            <Text
              key={key}
              x={middle(index)}
              y={185}
              fontSize={8}
              fill={mutedColor}
              textAnchor="middle"
            >
              {bucketLabel(key, granularity)}
            </Text>
          ),
        )}
      </Svg>
    </View>
  );
}
