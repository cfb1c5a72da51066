import { Pressable, Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { groupedCount } from '../../../../core/grouped';
import { useStable } from '../../../../core/useStable';
import { selected } from '../../../../platform/selected';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { BucketAxisLabels, ChartAxis } from './ChartAxis';
import { attemptBar, chartColors, hasValues, headroomOf, largest } from './chartShapes';

const HEIGHT = 150;

interface AttemptBarChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  /** Midnight's is 0. */
  selectedKey: ReportBucket['key'] | null;
  onSelect: (key: ReportBucket['key']) => void;
}

/** How much was answered when, and how much of it right. A tap chooses a bar. */
export function AttemptBarChart({ buckets, period, selectedKey, onSelect }: AttemptBarChartProps) {
  const max = largest(
    buckets.map(({ attempted }) => attempted),
    1,
  );
  const actions = useStable({ choose: onSelect });
  return (
    <View>
      <ChartAxis height={HEIGHT} max={max} headroom={headroomOf(buckets.length)}>
        <View className="absolute inset-x-0 bottom-0 flex-row gap-0.5" style={{ height: HEIGHT }}>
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
      </ChartAxis>
      <BucketAxisLabels buckets={buckets} />
    </View>
  );
}

interface AttemptBarProps extends Pick<ReportBucket, 'attempted' | 'correct'> {
  bucketKey: ReportBucket['key'];
  name: string;
  max: number;
  hasValue: boolean;
  isSelected: boolean;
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
  'use memo'; // A tap fades all others: the buttons themselves stay as they are.
  const parts = attemptBar({ attempted, correct }, max, HEIGHT);
  const said = attempted
    ? `${groupedCount(attempted, 'question')}, ${correct} right`
    : 'no questions';
  return (
    <View className="h-full flex-1" style={{ opacity: isFaded ? 0.45 : 1 }}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${name}: ${said}`}
        {...selected(isSelected)}
        className="flex-1 justify-end"
        onPress={() => onSelect(bucketKey)}
      >
        {parts ? (
          <>
            {hasValue && (
              <Text
                numberOfLines={1}
                maxFontSizeMultiplier={1.1}
                className="absolute inset-x-0 text-center text-[9px]/[11px] font-semibold text-text"
                style={{ bottom: parts.height + 2 }}
              >
                {attempted}
              </Text>
            )}
            {parts.wrong > 0 && (
              <View
                className="rounded-t-[3px]"
                style={{
                  height: Math.max(2, parts.wrong),
                  marginBottom: parts.right > 0 ? 1 : 0,
                  backgroundColor: chartColors.wrong,
                }}
              />
            )}
            {parts.right > 0 && (
              <View
                className={parts.wrong > 0 ? '' : 'rounded-t-[3px]'}
                style={{ height: Math.max(2, parts.right), backgroundColor: chartColors.correct }}
              />
            )}
          </>
        ) : (
          <EmptyBar />
        )}
      </Pressable>
    </View>
  );
}

export const EmptyBar = () => (
  <View className="h-0.5" style={{ backgroundColor: chartColors.none }} />
);
