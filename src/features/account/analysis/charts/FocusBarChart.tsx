import { Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel, formatReportDuration } from '../report/reportPeriods';
import { EmptyBar } from './AttemptBarChart';
import { BucketAxisLabels, ChartAxis } from './ChartAxis';
import { chartColors, formatAxisMinutes, hasValues, headroomOf, largest } from './chartShapes';

const HEIGHT = 110;
/** In seconds: a few of them would otherwise look like a day's work. */
const LEAST_MAX = 60;

interface FocusBarChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
}

/** How long the focus timer ran when. */
export function FocusBarChart({ buckets, period }: FocusBarChartProps) {
  const max = largest(
    buckets.map(({ focusSeconds }) => focusSeconds),
    LEAST_MAX,
  );
  const heightOf = (seconds: number) => Math.max(3, Math.round((seconds * HEIGHT) / max));
  const spoken = buckets
    .filter(({ focusSeconds }) => focusSeconds > 0)
    .map(
      ({ key, focusSeconds }) =>
        `${bucketLabel(key, period)} ${formatReportDuration(focusSeconds)}`,
    );
  return (
    <View accessible role="img" aria-label={`Focus time: ${spoken.join(', ')}`}>
      <ChartAxis
        height={HEIGHT}
        max={max}
        format={formatAxisMinutes}
        headroom={headroomOf(buckets.length)}
      >
        <View className="absolute inset-x-0 bottom-0 flex-row gap-0.5" style={{ height: HEIGHT }}>
          {buckets.map(({ key, focusSeconds }) => (
            <View key={key} className="flex-1 justify-end">
              {focusSeconds > 0 ? (
                <>
                  {hasValues(buckets.length) && (
                    <Text
                      numberOfLines={1}
                      maxFontSizeMultiplier={1.1}
                      className="absolute inset-x-0 text-center text-[9px]/[11px] font-semibold text-text"
                      style={{ bottom: heightOf(focusSeconds) + 2 }}
                    >
                      {formatAxisMinutes(focusSeconds)}
                    </Text>
                  )}
                  <View
                    className="rounded-t-[3px]"
                    style={{ height: heightOf(focusSeconds), backgroundColor: chartColors.focus }}
                  />
                </>
              ) : (
                <EmptyBar />
              )}
            </View>
          ))}
        </View>
      </ChartAxis>
      <BucketAxisLabels buckets={buckets} />
    </View>
  );
}
