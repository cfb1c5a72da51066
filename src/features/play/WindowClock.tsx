import { Text, View } from 'react-native';
import { formatYMD } from '../../core/dates';
import { useServerCountdown } from '../../core/useServerCountdown';
import { useToday } from '../../core/useToday';
import { countdownText, startedText } from './dailyTexts';
import { useNextWindow, type StatusQuery } from './useNextWindow';

interface WindowClockProps {
  query: StatusQuery;
  /** The current window's number: one more than there are past windows, null if it isn't known. */
  number: number | null;
}

/** Today's date, and the countdown to the next daily quiz. */
export function WindowClock({ query, number }: WindowClockProps) {
  const today = useToday();
  const { nextPeriodStart, periodStart } = query.currentData?.data ?? {};
  // A blank line without a number, so that nothing below moves.
  const periodText = number === null ? '\u00a0' : `Period #${number}`;
  return (
    <View>
      <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
        {formatYMD(today, 'full')}
      </Text>
      {nextPeriodStart !== undefined && (
        <>
          <Countdown query={query} />
          <Text className="mt-1 text-xs/5 text-secondary">
            {[periodText, startedText(periodStart)].filter(Boolean).join('\n')}
          </Text>
        </>
      )}
    </View>
  );
}

/** A component of its own, since it re-renders each second. */
function Countdown({ query }: Pick<WindowClockProps, 'query'>) {
  const { data: status, answeredAt = 0 } = query.currentData ?? {};
  const { parts, expired } = useServerCountdown(
    status?.nextPeriodStart,
    status?.serverTime,
    answeredAt,
  );
  // Behind other screens, the tab bar's own request notices the next window.
  useNextWindow(query, expired);
  return (
    <Text className="text-sm/6 text-text">
      {'Next new set in '}
      <Text className="font-bold text-text-strong tabular-nums">{countdownText(parts)}</Text>
    </Text>
  );
}
