import { Text, View } from 'react-native';
import { formatYMD } from '../../core/dates';
import { useServerCountdown } from '../../core/useServerCountdown';
import { useToday } from '../../core/useToday';
import { countdownText, startedText, type DailyStatus } from './dailyTexts';

interface WindowClockProps {
  status?: DailyStatus;
  /** When the service gave it, by the phone's clock. */
  answeredAt: number;
}

/** Today's date, and the window of the daily quiz that runs now. */
export function WindowClock({ status, answeredAt }: WindowClockProps) {
  const today = useToday();
  const { nextPeriodStart, periodIndex, periodStart } = status ?? {};
  return (
    <View>
      <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
        {formatYMD(today, 'full')}
      </Text>
      {status && nextPeriodStart !== undefined && (
        <>
          <Countdown status={status} answeredAt={answeredAt} />
          {periodIndex !== undefined && (
            <Text className="mt-1 text-xs/5 text-secondary">
              {[`Period #${periodIndex}`, startedText(periodStart)].filter(Boolean).join('\n')}
            </Text>
          )}
        </>
      )}
    </View>
  );
}

/** By itself, as it is drawn anew each second. */
function Countdown({ status, answeredAt }: Required<WindowClockProps>) {
  const { nextPeriodStart, serverTime } = status;
  const { parts } = useServerCountdown(nextPeriodStart, serverTime, answeredAt);
  return (
    <Text className="text-sm/6 text-text">
      {'Next new set in '}
      <Text className="font-bold text-text-strong tabular-nums">{countdownText(parts)}</Text>
    </Text>
  );
}
