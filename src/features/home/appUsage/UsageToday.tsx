import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { fullClock } from '../../../core/duration';
import { formatDuration } from '../../../core/telemetry/usageText';
import { Icon, Stopwatch } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import type { AppUsageView } from './useAppUsage';

/** The clock of the day, and whether it runs. */
export function UsageToday({
  hasTotals,
  todaySeconds,
  todaySessions,
  isCounting,
  queuedEntries,
  unsyncedSeconds,
}: AppUsageView) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const tint = isCounting ? tints.emerald : tints.amber;
  return (
    <SurfaceCard glow className="items-center gap-1 p-5">
      <View className="flex-row items-center gap-1.5">
        <Stopwatch size={14} color={muted} />
        <Text className="text-xs/5 font-bold text-secondary uppercase">Today</Text>
      </View>
      <Text
        maxFontSizeMultiplier={1.2}
        className="text-5xl/[56px] font-extrabold text-text-strong tabular-nums"
      >
        {hasTotals ? fullClock(todaySeconds) : '--:--:--'}
      </Text>
      <View className="flex-row flex-wrap items-center justify-center gap-x-3">
        <View className="flex-row items-center gap-1.5">
          <View className="size-2 rounded-full" style={{ backgroundColor: tint }} />
          <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
            {isCounting ? 'Counting' : 'Paused'}
          </Text>
        </View>
        {queuedEntries > 0 && (
          <View className="flex-row items-center gap-1.5">
            <Icon name="cloud-off" size={12} color={inkOf(tints.amber)} />
            <Text className="text-xs/5 font-semibold" style={{ color: inkOf(tints.amber) }}>
              {`${formatDuration(unsyncedSeconds)} waiting to sync`}
            </Text>
          </View>
        )}
      </View>
      {/* A line of its own: beside both others it would wrap, and each upload would move the page. */}
      <Text className="text-xs/5 text-secondary">
        {hasTotals ? `${pluralize(todaySessions, 'session')} today` : '–'}
      </Text>
    </SurfaceCard>
  );
}
