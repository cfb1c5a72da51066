import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { groupedIndian } from '../../../core/grouped';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { useServerCountdown } from '../../../core/useServerCountdown';
import { releaseSentence, type WeeklyStatus } from './weeklyTexts';

interface WeekSummaryProps {
  status: WeeklyStatus;
  /** When the service gave the status, by the phone's clock. */
  answeredAt: number;
  /** The next papers are out. */
  onRelease: () => void;
}

/** Which week it is, when the next one begins, and what the user's papers are drawn from. */
export function WeekSummary({ status, answeredAt, onRelease }: WeekSummaryProps) {
  const { weekLabel, pools } = status;
  return (
    <SurfaceCard className="gap-3 p-4">
      <View className="flex-row flex-wrap justify-between gap-x-4 gap-y-3">
        <View className="shrink">
          <Text className="text-xs/5 text-secondary">This week&apos;s papers opened</Text>
          <Text className="text-base/6 font-bold text-text-strong">{weekLabel}</Text>
        </View>
        <View className="shrink">
          <Text className="text-xs/5 font-semibold uppercase text-secondary">Next papers in</Text>
          <Countdown status={status} answeredAt={answeredAt} onRelease={onRelease} />
          <Text className="text-xs/5 text-secondary">{releaseSentence(status)}</Text>
        </View>
      </View>
      {pools && (
        <View className="flex-row flex-wrap gap-2 border-t border-border pt-3">
          <PoolCountChip label="Got right" count={pools.correct} />
          <PoolCountChip label="Got wrong" count={pools.wrong} />
          <PoolCountChip label="Attempted" count={pools.solved} />
        </View>
      )}
    </SurfaceCard>
  );
}

/** Apart, because it is drawn anew every second. */
function Countdown({ status, answeredAt, onRelease }: WeekSummaryProps) {
  const { nextReleaseAt, serverTime } = status;
  const isFocused = useIsFocused();
  const { label, expired } = useServerCountdown(nextReleaseAt, serverTime, answeredAt, isFocused);
  const release = useEffectEvent(onRelease);
  useEffect(() => {
    if (expired) release();
  }, [expired]);
  return (
    <Text role="timer" className="text-2xl/8 font-extrabold text-text-strong tabular-nums">
      {label}
    </Text>
  );
}

function PoolCountChip({ label, count }: { label: string; count: number | undefined }) {
  const { fontScale } = useWindowDimensions();
  return (
    <View
      accessible
      className="grow items-center rounded-xl bg-surface2 py-1.5"
      // Three in a line on the smallest screen, unless letters are large.
      style={{ flexBasis: 72 * fontScale }}
    >
      <Text className="text-base/6 font-extrabold text-text-strong">
        {groupedIndian(Number(count) || 0)}
      </Text>
      <Text className="text-xs/5 text-text">{label}</Text>
    </View>
  );
}
