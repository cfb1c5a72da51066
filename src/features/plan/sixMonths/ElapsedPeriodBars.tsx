/*
 * Draws one bar for each calendar period and one for the whole challenge, with the elapsed share
 * as filled segments and as text. The rows share one clock, whose time is shifted to the service's
 * before anything is measured. Each row selects rounded values from it, so it needs drawing again
 * only when one of them changes.
 */
import { Text, View } from 'react-native';
import { useClockValue, type Clock } from '../../../core/useClock';
import { tints, withAlpha } from '../../../ui/theme';
import { CALENDAR_PERIODS, elapsedPercent, elapsedShare } from './periods';

const BAR_SEGMENTS = 14;

interface ElapsedPeriodBarsProps {
  clock: Clock;
  /** By how much the service's clock is ahead of the phone's. */
  offset: number;
  /**
   * In the service's time, as it is compared with `now + offset`.
   */
  span: readonly [start: number, end: number];
}

/** How much of the current minute, hour, day and so on is over, and of the whole challenge. */
export function ElapsedPeriodBars({ clock, offset, span }: ElapsedPeriodBarsProps) {
  // `around` gives the period that a moment falls in. The challenge has the same one at any
  // moment, so its function ignores the argument and the row fits in with the others.
  const rows = [...CALENDAR_PERIODS, { key: 'span', label: 'Challenge', around: () => span }];
  return (
    <View className="gap-2">
      {rows.map(({ key, label, around }) => (
        <PeriodBar
          key={key}
          clock={clock}
          label={label}
          shareAt={(now) => elapsedShare(around(now + offset), now + offset)}
          percentAt={(now) => elapsedPercent(around(now + offset), now + offset)}
        />
      ))}
    </View>
  );
}

interface PeriodBarProps {
  clock: Clock;
  label: string;
  shareAt: (now: number) => number;
  percentAt: (now: number) => string;
}

function PeriodBar({ clock, label, shareAt, percentAt }: PeriodBarProps) {
  // Rounded to the nearest segment: a share of 0.5 fills 7 of 14, 0.03 fills none, and from about
  // 0.965 on the bar looks full.
  const filled = useClockValue(clock, (now) => Math.round(shareAt(now) * BAR_SEGMENTS));
  const percent = useClockValue(clock, (now) => Math.round(100 * shareAt(now)));
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={`${label} elapsed`}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      className="flex-row items-center gap-2"
    >
      <Text maxFontSizeMultiplier={1.1} className="min-w-16 text-xs/5 font-semibold text-secondary">
        {label}
      </Text>
      <View className="flex-1 flex-row gap-0.5">
        {Array.from({ length: BAR_SEGMENTS }, (_, index) => (
          <View
            key={index}
            className="h-2.5 flex-1 rounded-xs border"
            style={{
              borderColor: index < filled ? tints.violet : withAlpha(tints.violet, '44'),
              backgroundColor: index < filled ? tints.violet : undefined,
            }}
          />
        ))}
      </View>
      <Figure clock={clock} at={percentAt} />
    </View>
  );
}

/**
 * A component of its own, so that a change of the text alone doesn't draw the segments again.
 */
const Figure = ({ clock, at }: { clock: Clock; at: (now: number) => string }) => (
  <Text
    maxFontSizeMultiplier={1.1}
    className="min-w-20 text-right text-xs/5 font-semibold text-text tabular-nums"
  >
    {useClockValue(clock, at)}
  </Text>
);
