/*
 * Lists the subjects, each with its counts, its accuracy and a bar in two colours. The length of a
 * bar shows how much was answered compared with the busiest subject, and its colours show how much
 * of that was right.
 */
import { Text, View } from 'react-native';
import { formatNumber } from '../../../../core/formatNumber';
import { StackedBar } from '../../../../ui/StackedBar';
import { useTintInk } from '../../../../ui/theme';
import type { SubjectOutcomeRow } from '../report/reportFigures';
import { chartColors, largest } from './chartShapes';

/** Right and wrong answers by subject. The bar of the subject with the most answers fills its line. */
export function SubjectOutcomeBars({ rows }: { rows: SubjectOutcomeRow[] }) {
  const inkOf = useTintInk();
  // At least 1, so that rows without answers don't lead to a division by zero.
  const max = largest(
    rows.map(({ attempted }) => attempted),
    1,
  );
  return (
    <View className="gap-3">
      {rows.map(({ key, name, correct, wrong, attempted, accuracy }) => {
        // Percentages of the full line, not of the subject's own answers. If max is 200, a subject
        // with 60 right of 100 gets 30 for right and 50 - 30 = 20 for wrong, and the other half of
        // its line stays empty.
        const right = (100 * correct) / max;
        return (
          <View key={key} accessible className="gap-1">
            <View className="flex-row items-center gap-2">
              <Text numberOfLines={1} className="flex-1 text-sm/6 text-text">
                {name}
              </Text>
              <Text className="text-xs/5 text-secondary">
                <Text className="font-bold" style={{ color: inkOf(chartColors.correct) }}>
                  {formatNumber(correct)}
                </Text>
                {' / '}
                <Text className="font-bold" style={{ color: inkOf(chartColors.wrong) }}>
                  {formatNumber(wrong)}
                </Text>
                {`  ${accuracy}%`}
              </Text>
            </View>
            <StackedBar
              height={10}
              parts={[
                { key: 'right', color: chartColors.correct, percent: right },
                {
                  key: 'wrong',
                  color: chartColors.wrong,
                  percent: (100 * attempted) / max - right,
                },
              ]}
            />
          </View>
        );
      })}
    </View>
  );
}
