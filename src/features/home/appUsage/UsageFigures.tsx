import type { ReactNode } from 'react';
import type { AppUsageAnswers } from '../../../api/shapes/home';
import { pluralize } from '../../../core/pluralize';
import { formatYMD } from '../../../core/dates';
import { formatDuration } from '../../../core/telemetry/usageText';
import { FailedLine } from '../../../ui/FailedLine';
import { FigureRow, type Figure } from '../../../ui/FigureRow';
import { featherIcon, Flame, Trophy } from '../../../ui/icons';
import { SectionTitle } from '../../../ui/SectionTitle';
import { tints } from '../../../ui/theme';
import { DeviceSplit } from './DeviceSplit';
import { UsageToday } from './UsageToday';
import { useAppUsage, type AppUsageView } from './useAppUsage';
import type { UsageRange } from './UsageHistory';

const Calendar = featherIcon('calendar');
const Trend = featherIcon('trending-up');

type Totals = NonNullable<AppUsageAnswers['getAppUsageHistory']['totals']>;

const compact = (seconds: number) => formatDuration(seconds, { compact: true });

interface UsageFiguresProps {
  /** The range of the history that is shown. */
  range: UsageRange;
  best: Totals['best'];
  isBestKnown: boolean;
  /** Drawn between the totals and the pattern. */
  children: ReactNode;
}

/** All figures that change every second. */
export function UsageFigures({ range, best, isBestKnown, children }: UsageFiguresProps) {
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
        best={{
          icon: Trophy,
          tint: tints.amber,
          label: `Best of ${range.label}`,
          value: best ? compact(best.seconds ?? 0) : null,
          note: best ? spanOf(best, range) : isBestKnown ? 'No data yet' : undefined,
        }}
      />
      <SectionTitle>Device split</SectionTitle>
      <DeviceSplit byPlatform={hasTotals ? usage.byPlatform : null} />
    </>
  );
}

const spanOf = ({ key, from, to }: NonNullable<Totals['best']>, { granularity }: UsageRange) =>
  granularity === 'day' || !from || !to
    ? key && formatYMD(key)
    : `${formatYMD(from)} → ${formatYMD(to)}`;

function UsageTotals(usage: AppUsageView) {
  const known = (seconds: number) => (usage.hasTotals ? compact(seconds) : null);
  return (
    <FigureRow
      figures={[
        { label: 'Today', value: known(usage.todaySeconds) },
        { label: 'This week', value: known(usage.weekSeconds) },
        { label: 'This month', value: known(usage.monthSeconds) },
        { label: 'This year', value: known(usage.yearSeconds) },
        { label: 'All time', value: known(usage.allTimeSeconds) },
      ]}
    />
  );
}

function Pattern({ usage, best }: { usage: AppUsageView; best: Figure }) {
  const { hasTotals, streakDays, activeDays, dailyAverageSeconds, trackingSince } = usage;
  return (
    <FigureRow
      figures={[
        {
          icon: Flame,
          tint: '#f97316',
          label: 'Current streak',
          value: hasTotals ? pluralize(streakDays, 'day') : null,
          note: 'Consecutive days used',
        },
        {
          icon: Calendar,
          tint: tints.indigo,
          label: 'Days used',
          value: hasTotals ? activeDays : null,
          note: trackingSince ? `Since ${formatYMD(trackingSince, 'long')}` : 'All time',
        },
        {
          icon: Trend,
          tint: tints.emerald,
          label: 'Average',
          value: hasTotals ? compact(dailyAverageSeconds) : null,
          note: 'Per day you opened it',
        },
        best,
      ]}
    />
  );
}
