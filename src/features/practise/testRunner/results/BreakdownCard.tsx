/*
 * Draws the results by group as one card, with a label, a count and a two-part bar for each group.
 * The groups arrive already computed and in order: nothing is sorted here, so the caption about
 * the order holds only if the caller has sorted them. Names in `untouched` have no figures and
 * share a single line at the end.
 */
import { Text, View } from 'react-native';
import { StackedBar } from '../../../../ui/StackedBar';
import { ResultCard } from './ResultCard';
import type { Breakdown, ResultGroup } from './resultRows';
import { levelLook, statusLooks } from './statusLooks';

export function BreakdownCard({ title, groups, untouched }: Breakdown) {
  return (
    <ResultCard title={title}>
      {groups.map((group) => (
        <GroupRow key={group.label} {...group} />
      ))}
      {groups.length > 1 && (
        <Text className="text-xs/5 text-secondary">Sorted by accuracy — weakest first</Text>
      )}
      {untouched.length > 0 && (
        <Text className="text-xs/5 text-secondary">
          Not answered: <Text className="capitalize">{untouched.join(', ')}</Text>
        </Text>
      )}
    </ResultCard>
  );
}

/**
 * The text and the bar have different bases. With 3 right and 1 wrong out of 10, the text says
 * "3/4 correct", while the bar fills 30% and 10% and leaves the other 60% bare for what wasn't
 * answered. `total` must be above zero.
 */
function GroupRow({ label, correct, wrong, total, accuracy }: ResultGroup) {
  return (
    <View className="gap-1.5">
      <View className="flex-row items-center justify-between gap-3">
        <Text className="shrink text-sm/6 text-text capitalize">{label}</Text>
        <Text
          className="shrink-0 text-sm/6 font-bold"
          style={{ color: levelLook(accuracy, 70).color }}
        >
          {`${correct}/${correct + wrong} correct`}
        </Text>
      </View>
      <StackedBar
        height={8}
        parts={[
          { key: 'right', color: statusLooks.correct.fill, percent: (100 * correct) / total },
          { key: 'wrong', color: statusLooks.wrong.fill, percent: (100 * wrong) / total },
        ]}
      />
    </View>
  );
}
