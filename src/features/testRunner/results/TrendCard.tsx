import { Text, View } from 'react-native';
import { AccuracySparkline } from './AccuracySparkline';
import { ResultCard } from './ResultCard';

/** `values`: the accuracies of the last tests, this one at the end. */
export function TrendCard({ values }: { values: number[] }) {
  return (
    <ResultCard title={`Accuracy Trend — last ${values.length} attempts`}>
      <AccuracySparkline values={values} />
      <View className="flex-row justify-between">
        <Text className="text-xs/5 text-muted">oldest</Text>
        <Text className="text-xs/5 font-bold text-text">{`Now: ${values.at(-1)}%`}</Text>
      </View>
    </ResultCard>
  );
}
