/*
 * Shows the current week's label, a running countdown to the next papers and, if the status
 * carries pools, three counts about the user's answers. The status goes down unchanged to
 * Countdown, which reads the two times from it and reports back through onRelease once the time
 * has run out.
 */
import { useEffect, useEffectEvent } from 'react';
import { Text, View } from 'react-native';
import { formatIndianNumber } from '../../../core/formatNumber';
import { FigureRow } from '../../../ui/FigureRow';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { useServerCountdown } from '../../../core/useServerCountdown';
import { releaseSentence, type WeeklyStatus } from './weeklyTexts';

interface WeekSummaryProps {
  status: WeeklyStatus;
  /** When the service gave the status, by the phone's clock. */
  answeredAt: number;
  /** Called when the next papers are released. */
  onRelease: () => void;
}

/** Which week it is, when the next one begins, and what the user's papers are drawn from. */
export function WeekSummary({ status, answeredAt, onRelease }: WeekSummaryProps) {
  // Without pools the row of figures is left out as a whole. With pools, a count that is missing
  // shows as 0.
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
        <View className="border-t border-border pt-3">
          <FigureRow
            figures={[
              { label: 'Got right', value: formatIndianNumber(pools.correct ?? 0) },
              { label: 'Got wrong', value: formatIndianNumber(pools.wrong ?? 0) },
              { label: 'Attempted', value: formatIndianNumber(pools.solved ?? 0) },
            ]}
          />
        </View>
      )}
    </SurfaceCard>
  );
}

/** A component of its own, because it renders every second. */
function Countdown({ status, answeredAt, onRelease }: WeekSummaryProps) {
  const { nextReleaseAt, serverTime } = status;
  // The service's time and the phone's time belong to the same answer. Pairing serverTime with an
  // answeredAt from another answer would shift the countdown by the time between the two.
  const { label, expired } = useServerCountdown(nextReleaseAt, serverTime, answeredAt);
  // The effect can call the newest onRelease without having it as a dependency. Otherwise a parent
  // that passes a new function on each render would have it called again and again while expired
  // stays true.
  const release = useEffectEvent(onRelease);
  // Also runs on mount, so a status whose release has already passed reports it at once.
  useEffect(() => {
    if (expired) release();
  }, [expired]);
  return (
    <Text role="timer" className="text-2xl/8 font-extrabold text-text-strong tabular-nums">
      {label}
    </Text>
  );
}
