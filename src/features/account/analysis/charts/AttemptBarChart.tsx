/*
 * Draws a bar of right and wrong answers for each bucket, all on one scale set by the busiest
 * bucket. The selection belongs to the parent: a tap reports the bucket's key through onSelect,
 * and the new selectedKey comes back to highlight one bar and fade the others.
 */
import { View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { formatCount } from '../../../../core/formatNumber';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { ChartBar, hasValues } from '../../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../../ui/chart/ChartFrame';
import { Tappable } from '../../../../ui/Tappable';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { answerBar, countMarks, emptyBar, largest } from './chartShapes';

const HEIGHT = 150;

interface AttemptBarChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  /** The key of the hour after midnight is 0, so compare with null. */
  selectedKey: ReportBucket['key'] | null;
  onSelect: (key: ReportBucket['key']) => void;
}

/** The number of answers over time, right and wrong. A tap selects a bar. */
export function AttemptBarChart({ buckets, period, selectedKey, onSelect }: AttemptBarChartProps) {
  // The 1 keeps the scale above zero when no bucket has answers, as the heights are worked out
  // relative to max.
  const max = largest(
    buckets.map(({ attempted }) => attempted),
    1,
  );
  const actions = useStableCallbacks({ choose: onSelect });
  return (
    <ChartFrame height={HEIGHT} marks={countMarks(max)} labels={buckets.map(({ label }) => label)}>
      <View className="h-full flex-row">
        {buckets.map(({ key, attempted, correct }) => (
          <AttemptBar
            key={key}
            name={bucketLabel(key, period)}
            bucketKey={key}
            attempted={attempted}
            correct={correct}
            max={max}
            hasValue={hasValues(buckets.length)}
            isSelected={key === selectedKey}
            isFaded={selectedKey !== null && key !== selectedKey}
            onSelect={actions.choose}
          />
        ))}
      </View>
    </ChartFrame>
  );
}

/**
 * Apart from the callback, these are plain values, so they compare equal from one render to the
 * next. Moving the selection from one bar to another changes the props of these two bars only.
 */
interface AttemptBarProps extends Pick<ReportBucket, 'attempted' | 'correct'> {
  bucketKey: ReportBucket['key'];
  name: string;
  max: number;
  /**
   * The same for all bars, as it depends on how many there are: numbers appear over each bar with
   * answers, or over none.
   */
  hasValue: boolean;
  isSelected: boolean;
  /**
   * False for every bar while nothing is selected.
   */
  isFaded: boolean;
  onSelect: AttemptBarChartProps['onSelect'];
}

function AttemptBar({
  bucketKey,
  name,
  attempted,
  correct,
  max,
  hasValue,
  isSelected,
  isFaded,
  onSelect,
}: AttemptBarProps) {
  'use memo'; // A tap only fades the other bars: their buttons needn't render again.
  const summary = attempted
    ? `${formatCount(attempted, 'question')}, ${correct} right`
    : 'no questions';
  // The fading is on the outer view, so it covers the bar and its number. The button fills the
  // whole height of the chart: a low or empty bar is as easy to tap as a high one.
  return (
    <View className="h-full flex-1" style={{ opacity: isFaded ? 0.45 : 1 }}>
      <Tappable
        label={`${name}: ${summary}`}
        selected={isSelected}
        className="flex-1 justify-end"
        onPress={() => onSelect(bucketKey)}
      >
        <ChartBar
          parts={attempted > 0 ? answerBar({ attempted, correct }, max, HEIGHT) : emptyBar}
          value={attempted > 0 && hasValue ? attempted : undefined}
        />
      </Tappable>
    </View>
  );
}
