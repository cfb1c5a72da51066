import { Text, View } from 'react-native';
import { paddedClock } from '../../../../core/duration';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints, useThemeColors, withAlpha } from '../../../../ui/theme';
import type { TestSummary } from '../scoreTest';
import type { Change } from './earlierTests';
import { ScoreRing } from './ScoreRing';
import { levelLook, statusLooks } from './statusLooks';

interface ScoreCardProps {
  summary: TestSummary;
  title: string;
  /** Since the test before. */
  changes: Change[];
}

export function ScoreCard({ summary, title, changes }: ScoreCardProps) {
  const { accuracy, total, correct, wrong, unattempted } = summary;
  const shareOf = (count: number) => `${total ? Math.round((100 * count) / total) : 0}%`;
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
      <View className="w-full flex-row gap-1.5">
        <ResultStatTile value={total} label="Total" color={tints.slate} />
        <ResultStatTile {...statusLooks.correct} value={correct} share={shareOf(correct)} />
        <ResultStatTile {...statusLooks.wrong} value={wrong} share={shareOf(wrong)} />
        <ResultStatTile {...statusLooks.skipped} value={unattempted} share={shareOf(unattempted)} />
      </View>
      <Text className="text-center text-xs/5 text-secondary">
        Scoring: +1 correct · −0.25 wrong · 0 skipped
      </Text>
    </SurfaceCard>
  );
}

function ChangeChip({ text, isBetter }: Change) {
  const { muted } = useThemeColors();
  const color = isBetter === undefined ? muted : statusLooks[isBetter ? 'correct' : 'wrong'].color;
  return (
    <View className="rounded-full px-3 py-1" style={{ backgroundColor: withAlpha(color, '1f') }}>
      <Text className="text-xs/5 font-bold" style={{ color }}>
        {text}
      </Text>
    </View>
  );
}

interface ResultStatTileProps {
  value: number;
  label: string;
  color: string;
  /** Of all questions. */
  share?: string;
}

function ResultStatTile({ value, label, color, share }: ResultStatTileProps) {
  return (
    <View
      accessible
      className="flex-1 items-center rounded-xl py-2"
      style={{ backgroundColor: withAlpha(color, '1a') }}
    >
      <Text className="text-lg font-extrabold text-text-strong">{value}</Text>
      <Text maxFontSizeMultiplier={1.2} className="text-xs/5 text-secondary">
        {label}
      </Text>
      {share !== undefined && (
        <Text className="text-xs/5 font-bold" style={{ color }}>
          {share}
        </Text>
      )}
    </View>
  );
}
