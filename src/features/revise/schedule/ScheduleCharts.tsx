import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { percentOf } from '../../../core/percent';
import { REVISION_LADDER } from '../../../core/revisionLadder';
import { Bar } from '../../../ui/Bar';
import { ChartBars } from '../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../ui/chart/ChartFrame';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints } from '../../../ui/theme';
import type { WorkloadDay } from './workload';

const BAR_HEIGHT = 44;

function ChartCard({ title, children }: { title: string; children: ReactNode }) {
  return (
    <SurfaceCard level="sm" className="gap-3 p-4">
      <Text accessibilityRole="header" className="text-sm/6 font-bold text-text-strong">
        {title}
      </Text>
      {children}
    </SurfaceCard>
  );
}

export function WorkloadCard({ days }: { days: WorkloadDay[] }) {
  const largest = Math.max(1, ...days.map(({ count }) => count));
  const bars = days.map(({ name, count }, day) => ({
    key: day,
    screenReaderLabel: `${name}: ${pluralize(count, 'revision')}`,
    value: count || undefined,
    parts: [
      {
        color: day === 0 && count > 0 ? tints.rose : tints.indigo,
        height: Math.max(count > 0 ? 8 : 2, (count / largest) * BAR_HEIGHT),
      },
    ],
  }));
  return (
    <ChartCard title="Workload · next 7 days">
      <ChartFrame height={BAR_HEIGHT} labels={days.map(({ label }) => label)}>
        <ChartBars bars={bars} />
      </ChartFrame>
    </ChartCard>
  );
}

/** Shows how many subtopics are at each step of the ladder. */
export function LadderCard({ stageCounts }: { stageCounts: readonly number[] }) {
  const largest = Math.max(1, ...stageCounts);
  return (
    <ChartCard title="Ladder progress · active per next pass">
      <View className="gap-1.5">
        {REVISION_LADDER.map((days, rung) => {
          const count = stageCounts[rung] ?? 0;
          return (
            <View
              key={days}
              accessible
              accessibilityLabel={`After ${pluralize(days, 'day')}: ${count}`}
              className="flex-row items-center gap-2"
            >
              <Text className="min-w-8 text-xs/5 font-semibold text-secondary">{days}d</Text>
              <Bar
                percent={percentOf(count, largest)}
                height={8}
                color={tints.indigo}
                className="flex-1"
              />
              <Text className="min-w-6 text-right text-xs/5 font-bold text-text">{count}</Text>
            </View>
          );
        })}
      </View>
    </ChartCard>
  );
}
