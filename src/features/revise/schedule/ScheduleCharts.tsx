import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { counted } from '../../../core/counted';
import { percentOf } from '../../../core/percent';
import { REVISION_LADDER } from '../../../core/revisionLadder';
import { Bar } from '../../../ui/Bar';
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
  return (
    <ChartCard title="Workload · next 7 days">
      <View className="flex-row items-end">
        {days.map(({ label, name, count }, day) => (
          <View
            key={day}
            accessible
            accessibilityLabel={`${name}: ${counted(count, 'revision')}`}
            className="flex-1 items-center gap-1"
          >
            <Text className="text-xs/5 font-bold text-text">{count > 0 && count}</Text>
            <View
              className="w-5 rounded-md"
              style={{
                height: Math.max(count > 0 ? 8 : 2, (count / largest) * BAR_HEIGHT),
                backgroundColor: day === 0 && count > 0 ? tints.rose : tints.indigo,
              }}
            />
            <Text numberOfLines={1} className="text-[10px]/4 text-secondary">
              {label}
            </Text>
          </View>
        ))}
      </View>
    </ChartCard>
  );
}

/** How many subtopics wait at each rung. */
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
              accessibilityLabel={`After ${counted(days, 'day')}: ${count}`}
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
