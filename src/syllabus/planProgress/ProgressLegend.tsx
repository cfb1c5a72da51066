/*
 * Explains the lines or bars of the chart, with marks and words that change with the chosen
 * measure.
 */
import { View } from 'react-native';
import { colors, type Measure } from './progressValues';
import { Swatch } from '../../ui/chart/Swatch';

export function ProgressLegend({ measure, planWord }: { measure: Measure; planWord: string }) {
  const { metric, view } = measure;
  const isDaily = view === 'daily';
  const word = metric === 'topics' ? 'Studied' : 'Solved';
  // The running total of questions counts every answer, so its label says so; the dotted line
  // beside it counts different questions. Topics need no such distinction.
  const total = metric === 'topics' ? word : `${word} (answers)`;
  return (
    <View className="flex-row flex-wrap gap-x-3">
      <Swatch kind="dashed" color={colors.plan} word={planWord} />
      <Swatch
        kind={isDaily ? 'bar' : 'solid'}
        color={colors.done}
        word={isDaily ? `${word} that day` : total}
      />
      {metric === 'questions' && !isDaily && (
        <Swatch kind="dotted" color={colors.different} word="Different questions" />
      )}
    </View>
  );
}
