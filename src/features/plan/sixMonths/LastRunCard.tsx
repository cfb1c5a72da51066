import { Text, View } from 'react-native';
import type { SixMonthsRun } from '../../../api/shapes/sixMonths';
import { featherIcon, Trophy } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { longDate, summariseRun } from './runs';

const Again = featherIcon('rotate-ccw');

interface LastRunCardProps {
  run: SixMonthsRun;
  isBusy: boolean;
  onRestart: (run: SixMonthsRun) => void;
}

/** The latest past run, with a button to restart it. */
export function LastRunCard({ run, isBusy, onRestart }: LastRunCardProps) {
  const { completed, title, lengthLabel, startMs, stoppedMs, dayNumber, totalDays } =
    summariseRun(run);
  const tint = completed ? tints.emerald : tints.violet;
  const ink = useTintInk()(tint);
  const CardIcon = completed ? Trophy : Again;
  return (
    <View
      className="gap-3 rounded-2xl border p-4"
      style={{ borderColor: withAlpha(tint, '4d'), backgroundColor: withAlpha(tint, '0d') }}
    >
      <View className="flex-row items-center gap-2.5">
        <CardIcon size={20} color={ink} />
        <Text accessibilityRole="header" className="shrink text-base/6 font-bold text-text-strong">
          {completed ? 'You finished a challenge' : 'No challenge is running'}
        </Text>
      </View>
      <Text className="text-sm/6 text-text">
        <Text className="font-bold">{title}</Text>
        {lengthLabel ? ` · ${lengthLabel}` : ''} · {longDate(startMs)} → {longDate(stoppedMs)}.{' '}
        {completed
          ? 'That is the hard part done — go again?'
          : `You stopped on day ${dayNumber} of ${totalDays}. Pick it straight back up — the clock starts again from now.`}
      </Text>
      <WideButton
        icon={Again}
        label="Restart this challenge"
        tint={tints.violet}
        isFilled
        disabled={isBusy}
        onPress={() => onRestart(run)}
      />
    </View>
  );
}
