/*
 * Plots the accuracy of each paper over the whole series, with a legend above and the lines hidden
 * from screen readers. Labels and percents are both mapped from the same series, so the same index
 * means the same week. A paper not taken becomes null, which leaves a gap, while an accuracy of 0
 * stays a point.
 */
import { Text, View } from 'react-native';
import { ChartFrame } from '../../../ui/chart/ChartFrame';
import { ChartLines, PERCENT_MARKS } from '../../../ui/chart/ChartLines';
import { Swatch } from '../../../ui/chart/Swatch';
import { ProgressCard } from './ProgressCard';
import type { ProgressWeek } from './weeklyProgress';
import { WEEKLY_VARIANTS } from './weeklyVariants';

/**
 * The frame and the lines must get the same height, or the points wouldn't meet the percent marks.
 */
const HEIGHT = 170;

/** A line for each paper. The list of weeks has the same figures as text. */
export const WeeklyAccuracyChart = ({ series }: { series: readonly ProgressWeek[] }) => (
  <ProgressCard title="Accuracy week by week">
    <View className="flex-row flex-wrap gap-x-4 gap-y-1">
      {WEEKLY_VARIANTS.map(({ key, label, color }) => (
        <Swatch key={key} kind="solid" color={color} word={label} />
      ))}
    </View>
    <View aria-hidden>
      <ChartFrame
        height={HEIGHT}
        marks={PERCENT_MARKS}
        labels={series.map(({ weekLabel }) => weekLabel.replace(/ \d{4}$/, ''))}
        endsToday
      >
        <ChartLines
          height={HEIGHT}
          lines={WEEKLY_VARIANTS.map(({ key, color }) => ({
            color,
            percents: series.map(({ [key]: taken }) => taken?.accuracy ?? null),
          }))}
        />
      </ChartFrame>
    </View>
    <Text className="text-xs/5 text-secondary">
      A break in a line is a week that paper was not attempted.
    </Text>
  </ProgressCard>
);
