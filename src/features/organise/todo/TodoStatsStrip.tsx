/*
 * Renders a card with the open, done and total counts, the percentage done and a progress bar.
 * While the counts are null, the sums run on zeros and just the texts change to dashes.
 */
import { Text, View } from 'react-native';
import { formatNumber } from '../../../core/formatNumber';
import { percentDone } from '../../../core/percent';
import { Bar } from '../../../ui/Bar';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import type { TaskCounts } from './useTaskList';

/**
 * 100 must be tested first, because it also passes the check for 50: 75 gives amber, 49 gives
 * slate.
 */
const inkFor = (percent: number) =>
  percent === 100 ? tints.emerald : percent >= 50 ? tints.amber : tints.slate;

/** Shows dashes until the counts are known, to avoid a layout shift. */
export function TodoStatsStrip({ counts }: { counts: TaskCounts | null }) {
  const inkOf = useTintInk();
  // These zeros only feed the arithmetic. Whether a dash is shown depends on `counts` itself, so a
  // real zero still reads as 0.
  const { open, done } = counts ?? { open: 0, done: 0 };
  const percent = percentDone(done, open + done);
  const figure = (count: number, word: string, dot?: string) => (
    <View className="flex-row items-center gap-1.5">
      {dot && <View className="size-2 rounded-full" style={{ backgroundColor: dot }} />}
      <Text className="text-xs/5 font-semibold text-text">{`${counts ? formatNumber(count) : '–'} ${word}`}</Text>
    </View>
  );
  return (
    <SurfaceCard level="sm" className="gap-2 px-3.5 py-2.5">
      <View className="flex-row flex-wrap items-center gap-x-4">
        {figure(open, 'active', tints.indigo)}
        {figure(done, 'done', tints.emerald)}
        {figure(open + done, 'total')}
        <Text
          className="ml-auto text-sm/5 font-extrabold"
          style={{ color: inkOf(inkFor(percent)) }}
        >
          {counts ? percent : '–'}%
        </Text>
      </View>
      <Bar
        aria-hidden
        percent={percent}
        height={5}
        color={percent === 100 ? tints.emerald : tints.indigo}
      />
    </SurfaceCard>
  );
}
