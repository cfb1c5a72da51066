import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { AppUsageAnswers } from '../../../api/shapes/home';
import { counted } from '../../../core/counted';
import { formatDuration } from '../../../core/telemetry/usageText';
import { FailedLine } from '../../../ui/FailedLine';
import { featherIcon, Flame, Trophy } from '../../../ui/icons';
import { SectionTitle } from '../../../ui/SectionTitle';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints } from '../../../ui/theme';
import { DeviceSplit } from './DeviceSplit';
import { UsageStatTile } from './UsageStatTile';
import { UsageToday } from './UsageToday';
import { useAppUsage, type AppUsageView } from './useAppUsage';
import type { Granularity } from './usageChart';

const Calendar = featherIcon('calendar');
const Trend = featherIcon('trending-up');

type Totals = NonNullable<AppUsageAnswers['getAppUsageHistory']['totals']>;

const compact = (seconds: number) => formatDuration(seconds, { compact: true });

interface UsageFiguresProps {
  /** Of the history on show. */
  granularity: Granularity;
  best: Totals['best'];
  isBestKnown: boolean;
  /** Stands between the totals and the pattern. */
  children: ReactNode;
}

/** All that the seconds change. */
export function UsageFigures({ granularity, best, isBestKnown, children }: UsageFiguresProps) {
  const usage = useAppUsage();
  const { hasTotals, isFetching, refetch } = usage;
  return (
    <>
      <UsageToday {...usage} />
      <SectionTitle>Totals</SectionTitle>
      <UsageTotals {...usage} />
      {!hasTotals && !isFetching && (
        <FailedLine
          message="Your time in the app couldn't be loaded."
          onRetry={() => void refetch()}
        />
      )}
      {children}
      <SectionTitle>Your pattern</SectionTitle>
      <Pattern
        usage={usage}
        best={
          <UsageStatTile
            icon={Trophy}
            tint={tints.amber}
            label={`Best ${granularity}`}
            value={best ? compact(best.seconds ?? 0) : '—'}
            sub={best ? spanOf(best, granularity) : isBestKnown ? 'No data yet' : undefined}
          />
        }
      />
      <SectionTitle>Device split</SectionTitle>
      <DeviceSplit byPlatform={hasTotals ? usage.byPlatform : null} />
    </>
  );
}

const spanOf = ({ key, from, to }: NonNullable<Totals['best']>, granularity: Granularity) =>
  granularity === 'day' ? key : `${from} → ${to}`;

function UsageTotals(usage: AppUsageView) {
  const totals = [
    ['Today', usage.todaySeconds],
    ['This week', usage.weekSeconds],
    ['This month', usage.monthSeconds],
    ['This year', usage.yearSeconds],
    ['All time', usage.allTimeSeconds],
  ] as const;
  return (
    <View className="-m-1 flex-row flex-wrap">
      {totals.map(([label, seconds]) => (
        <View key={label} className="w-1/3 p-1">
          <SurfaceCard level="sm" className="grow px-2 py-2">
            <View accessible>
              <Text className="text-[10px]/4 font-bold text-secondary uppercase">{label}</Text>
              <Text className="text-sm/6 font-extrabold text-text-strong">
                {usage.hasTotals ? compact(seconds) : '–'}
              </Text>
            </View>
          </SurfaceCard>
        </View>
      ))}
    </View>
  );
}

function Pattern({ usage, best }: { usage: AppUsageView; best: ReactNode }) {
  const { hasTotals, streakDays, activeDays, dailyAverageSeconds, trackingSince } = usage;
  const known = (value: string) => (hasTotals ? value : '–');
  return (
    <View className="gap-3">
      <View className="flex-row gap-3">
        <UsageStatTile
          icon={Flame}
          tint="#f97316"
          label="Current streak"
          value={known(counted(streakDays, 'day'))}
          sub="Consecutive days used"
        />
        <UsageStatTile
          icon={Calendar}
          tint={tints.indigo}
          label="Days used"
          value={known(String(activeDays))}
          sub={trackingSince ? `Since ${trackingSince}` : 'All time'}
        />
      </View>
      <View className="flex-row gap-3">
        <UsageStatTile
          icon={Trend}
          tint={tints.emerald}
          label="Average"
          value={known(compact(dailyAverageSeconds))}
          sub="Per day you opened it"
        />
        {best}
      </View>
    </View>
  );
}
