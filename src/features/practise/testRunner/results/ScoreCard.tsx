/*
 * Sums up the test in one card: the ring, the score with the time taken, the changes since the
 * previous test, an accuracy bar and the counts. The figures come from the summary as they are,
 * and only the percentages under the counts are worked out here. The colours for right, wrong and
 * skipped come from `statusLooks`, which the ring uses too.
 */
import { Text, View } from 'react-native';
import { paddedClock } from '../../../../core/duration';
import { FigureRow } from '../../../../ui/FigureRow';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { useThemeColors, withAlpha } from '../../../../ui/theme';
import type { TestSummary } from '../scoreTest';
import type { Change } from './earlierTests';
import type { Status } from './resultRows';
import { ScoreRing } from './ScoreRing';
import { levelLook, statusLooks } from './statusLooks';

interface ScoreCardProps {
  summary: TestSummary;
  /**
   * Empty if there is nothing to compare with, and then no chips are drawn. The texts serve as
   * keys, so they must differ.
   */
  title: string;
  /** Since the previous test. */
  changes: Change[];
}

export function ScoreCard({ summary, title, changes }: ScoreCardProps) {
  // The accuracy becomes the width of the bar directly, so it has to be a percentage from 0 to
  // 100.
  const { accuracy, total, correct, wrong, unattempted } = summary;
  // The note is the share of all questions: 7 of 20 gives 35%. A test without questions shows 0%
  // instead of dividing by zero. Each share is rounded on its own, so they may not add up to 100:
  // one each of three gives 33% three times.
  const outcome = (status: Status, count: number) => ({
    label: statusLooks[status].label,
    value: count,
    note: `${total ? Math.round((100 * count) / total) : 0}%`,
    tint: statusLooks[status].fill,
  });
  return (
    <SurfaceCard level="sm" className="items-center gap-3 p-4">
      <ScoreRing {...summary} />
      <View className="items-center gap-0.5">
        <Text className="text-xl font-extrabold text-text-strong">
          {`Score ${summary.score} / ${summary.maxScore}`}
        </Text>
        <Text className="text-center text-sm/6 text-secondary">
          {`${title} · ${paddedClock(summary.timeSec)}`}
        </Text>
      </View>
      {changes.length > 0 && (
        <View className="flex-row flex-wrap justify-center gap-2">
          {changes.map((change) => (
            <ChangeChip key={change.text} {...change} />
          ))}
        </View>
      )}
      <View className="h-2 w-full overflow-hidden rounded-full bg-surface2">
        <View
          className="h-full rounded-full"
          style={{
            width: `${accuracy}%`,
            backgroundColor: levelLook(accuracy, 60).fill,
          }}
        />
      </View>
      <FigureRow
        figures={[
          { label: 'Total', value: total },
          outcome('correct', correct),
          outcome('wrong', wrong),
          outcome('skipped', unattempted),
        ]}
      />
      <Text className="text-center text-xs/5 text-secondary">
        Scoring: +1 correct · −0.25 wrong · 0 skipped
      </Text>
    </SurfaceCard>
  );
}

function ChangeChip({ text, isBetter }: Change) {
  const { muted } = useThemeColors();
  // `undefined` means neither better nor worse and must be tested first; by truthiness alone, an
  // unchanged figure would get the colour of a wrong answer. The chip's background is the same
  // colour with an alpha value added.
  const color = isBetter === undefined ? muted : statusLooks[isBetter ? 'correct' : 'wrong'].color;
  return (
    <View className="rounded-full px-3 py-1" style={{ backgroundColor: withAlpha(color, '1f') }}>
      <Text className="text-xs/5 font-bold" style={{ color }}>
        {text}
      </Text>
    </View>
  );
}
