/*
 * Charts the accuracy of the last few tests as a line from the oldest to this one. The last value
 * is also written out below, so `values` must hold at least one; the results page leaves the card
 * out if there are none. The whole chart is announced as one image whose label lists the
 * percentages.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { ChartFrame } from '../../../../ui/chart/ChartFrame';
import { ChartLines, PERCENT_MARKS } from '../../../../ui/chart/ChartLines';
import { tints } from '../../../../ui/theme';
import { ResultCard } from './ResultCard';

/**
 * Goes to both the frame and the lines, so that the percent marks and the line share one scale.
 */
const HEIGHT = 72;

/** `values`: the accuracies of the last tests, this one at the end. */
export const TrendCard = ({ values }: { values: number[] }) => (
  <ResultCard title={`Accuracy Trend — last ${pluralize(values.length, 'attempt')}`}>
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`Accuracy by attempt: ${values.map((value) => `${value}%`).join(', ')}`}
    >
      <ChartFrame height={HEIGHT} marks={PERCENT_MARKS}>
        <ChartLines height={HEIGHT} lines={[{ color: tints.indigo, percents: values }]} />
      </ChartFrame>
    </View>
    <View className="flex-row justify-between">
      <Text className="text-xs/5 text-secondary">oldest</Text>
      <Text className="text-xs/5 font-bold text-text">{`Now: ${values.at(-1)}%`}</Text>
    </View>
  </ResultCard>
);
