import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { fullClock } from '../../../core/duration';
import { formatDuration } from '../../../core/telemetry/usageText';
import { DrawnIcon, featherIcon, Icon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useThemeColors } from '../../../ui/theme';
import { useAppUsage } from './useAppUsage';

const ClockIcon = featherIcon('clock');
/** Digits of equal width: otherwise the clock would move its neighbours. */
const DIGITS = { fontVariant: ['tabular-nums' as const] };
/** How long an upload may take before its time counts as waiting. */
const UPLOAD_MS = 3_000;

export function AppUsageCard({ onPress }: { onPress: () => void }) {
  const { muted } = useThemeColors();
  return (
    <SurfaceCard
      level="sm"
      className="flex-row items-center gap-2 py-2.5 pr-2 pl-3"
      onPress={onPress}
    >
      <CardFigures />
      <Icon name="chevron-right" size={16} color={muted} />
    </SurfaceCard>
  );
}

function CardFigures() {
  'use memo'; // Renders every second: only figures that have changed are drawn again.
  const usage = useAppUsage();
  const isWaiting = useLasting(usage.queuedEntries > 0, UPLOAD_MS);
  const { hasTotals, weekSeconds, monthSeconds, allTimeSeconds } = usage;
  const total = (seconds: number) => (hasTotals ? formatDuration(seconds, { compact: true }) : '–');
  return (
    // Reversed, because screen readers follow the order of the code: the streak must not be first.
    <View className="flex-1 flex-row-reverse items-center gap-2">
      <View className="flex-1 gap-1">
        <View className="flex-row flex-wrap items-center gap-x-1.5">
          <Text className="text-[10px]/4 font-bold text-secondary uppercase">
            Time on app today
          </Text>
          <CountingState isCounting={usage.isCounting} isWaiting={isWaiting} />
        </View>
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
          <Text className="text-xl/7 font-extrabold text-text-strong" style={DIGITS}>
            {usage.isLoading ? '--:--:--' : fullClock(usage.todaySeconds)}
          </Text>
          <View className="flex-row gap-1.5">
            <Total name="Week" time={total(weekSeconds)} />
            <Total name="Month" time={total(monthSeconds)} />
            <Total name="All" time={total(allTimeSeconds)} />
          </View>
        </View>
      </View>
      {/* Below the icon: beside the longest state, the streak would wrap and move all of Home. */}
      <View className="items-center">
        <IconTile icon={ClockIcon} tint={tints.indigo} size={34} />
        {usage.streakDays > 1 && <Streak days={usage.streakDays} />}
      </View>
    </View>
  );
}

/** True once `value` has been true for `ms`. */
function useLasting(value: boolean, ms: number): boolean {
  const [isLasting, setLasting] = useState(false);
  useEffect(() => {
    if (!value) return;
    const timer = setTimeout(() => setLasting(true), ms);
    return () => {
      clearTimeout(timer);
      setLasting(false);
    };
  }, [value, ms]);
  return isLasting;
}

const AMBER = { tint: tints.amber, textClass: 'text-amber-700 dark:text-amber-500' };
const EMERALD = { tint: tints.emerald, textClass: 'text-emerald-700 dark:text-emerald-500' };

/** Whether time is being counted, and whether it waits for a connection. */
function CountingState({ isCounting, isWaiting }: { isCounting: boolean; isWaiting: boolean }) {
  // The tint itself is too pale for text on white.
  const { tint, textClass } = isCounting && !isWaiting ? EMERALD : AMBER;
  return (
    <View className="flex-row items-center gap-1">
      {isWaiting ? (
        <Icon name="cloud-off" size={10} color={tint} />
      ) : (
        <View className="size-1.5 rounded-full" style={{ backgroundColor: tint }} />
      )}
      <Text className={`text-[10px]/4 font-semibold ${textClass}`}>
        {isWaiting ? 'Saving when online' : isCounting ? 'Counting' : 'Paused'}
      </Text>
    </View>
  );
}

function Streak({ days }: { days: number }) {
  return (
    <View className="flex-row items-center gap-px">
      <DrawnIcon
        path="M13 1.5c.5 4.2 6.5 6.6 6.5 13a7.5 7.5 0 0 1-15 0c0-2.9 1.3-5 3-6.7.2 2 .9 3.2 2.2 3.9-.4-3.9.6-7.7 3.3-10.2Z"
        size={11}
        color={tints.amber}
        isFilled
      />
      <Text className="text-[10px]/3 font-bold text-text">{`${days}d`}</Text>
    </View>
  );
}

function Total({ name, time }: { name: string; time: string }) {
  return (
    // Room for some hours: the next figure doesn't move while this one is loaded or grows.
    <View className="min-w-10">
      <Text className="text-[10px]/3 text-secondary">{name}</Text>
      <Text className="text-[11px]/4 font-semibold text-text" style={DIGITS}>
        {time}
      </Text>
    </View>
  );
}
