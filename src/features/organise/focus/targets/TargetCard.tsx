/*
 * Draws one countdown: its status, the time left or a note that it was reached, a progress bar,
 * and its start and end. The card stores nothing; it derives status, percentage and remaining time
 * from the target and the clock shared by the list. The status picks the wording and the tint, and
 * decides whether the remaining time is shown at all. Edits and deletions are passed up to the
 * list.
 */
import { Text, View } from 'react-native';
import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { useClockValue, type Clock } from '../../../../core/useClock';
import { dateAndTime } from '../../../../core/dates';
import { Bar } from '../../../../ui/Bar';
import { Dot, Icon, type IconName } from '../../../../ui/icons';
import { IconButton } from '../../../../ui/IconButton';
import { useThemeColors, useTintInk } from '../../../../ui/theme';
import { TintChip } from '../../../../ui/TintChip';
import { percentPassed, statusOf, TARGET_LOOKS, timeLeft } from './targets';

interface TargetCardProps {
  target: FocusCountdown;
  clock: Clock;
  onEdit: () => void;
  onDelete: () => void;
}

export function TargetCard({ target, clock, onEdit, onDelete }: TargetCardProps) {
  const { muted } = useThemeColors();
  // Worked out from the clock, not read from the target, so a card can go from pending to done
  // while it is on screen.
  const status = useClockValue(clock, (now) => statusOf(target, now));
  // The text shows this number as it is, but the bar gets at least 2: at 0 percent a sliver stays
  // visible next to "0%".
  const percent = useClockValue(clock, (now) => percentPassed(target, now));
  const { text, tint } = TARGET_LOOKS[status];
  // useTintInk is a hook that returns a function, so the hook itself must be called on every
  // render; the tint is passed to its result. The ink colours text, while the raw tint colours the
  // border, chip and bar.
  const ink = useTintInk()(tint);
  return (
    <View
      className="gap-1.5 rounded-2xl border border-l-4 border-border bg-surface1 py-2 pl-3"
      style={{ borderLeftColor: tint }}
    >
      <View className="flex-row items-start">
        <View className="flex-1 items-start gap-1 pt-1">
          <TintChip icon={Dot} color={tint} label={text} />
          <Text className="text-base/6 font-bold text-text-strong">
            {target.label || 'Untitled target'}
          </Text>
        </View>
        <IconButton icon="edit-2" label="Edit countdown" isQuiet onPress={onEdit} />
        <IconButton icon="trash-2" label="Delete countdown" isQuiet onPress={onDelete} />
      </View>
      <View className="gap-1.5 pr-3">
        {status === 'done' ? (
          <Text className="text-xl/8 font-extrabold" style={{ color: ink }}>
            Reached 🎯
          </Text>
        ) : (
          <TimeLeft target={target} clock={clock} isPending={status === 'pending'} ink={ink} />
        )}
        <View className="flex-row items-center gap-2">
          <Bar
            aria-hidden
            className="flex-1"
            percent={Math.max(2, percent)}
            height={6}
            color={tint}
          />
          <Text className="text-xs/5 font-semibold text-secondary">{percent}%</Text>
        </View>
        <View className="flex-row flex-wrap items-center gap-x-1.5">
          <Moment icon="flag" moment={target.start} />
          <Icon name="arrow-right" size={11} color={muted} />
          <Moment icon="target" moment={target.end} />
        </View>
      </View>
    </View>
  );
}

/**
 * Shows one end of the span. Both ends use the same format, so start and target can be compared at
 * a glance.
 */
function Moment({ icon, moment }: { icon: IconName; moment: string }) {
  const { muted } = useThemeColors();
  return (
    <View className="flex-row items-center gap-1.5">
      <Icon name={icon} size={11} color={muted} />
      <Text className="text-xs/5 text-secondary">{dateAndTime(moment, ' · ')}</Text>
    </View>
  );
}

interface TimeLeftProps extends Pick<TargetCardProps, 'target' | 'clock'> {
  /**
   * Changes only the words after the time, "until start" or "left". The time itself comes from
   * timeLeft, which gets the target and the moment but not this flag.
   */
  isPending: boolean;
  ink: string;
}

/**
 * Rendered only until the target is done, so its readings of the clock end with the countdown.
 */
function TimeLeft({ target, clock, isPending, ink }: TimeLeftProps) {
  // Days and rest are read separately, so each is a plain value that compares by content between
  // ticks. At 0 days the number and its "d" are left out, and the rest stands alone.
  const days = useClockValue(clock, (now) => timeLeft(target, now).days);
  const rest = useClockValue(clock, (now) => timeLeft(target, now).rest);
  return (
    <Text role="timer" className="text-2xl/9 font-extrabold text-text-strong tabular-nums">
      {days > 0 && (
        <>
          {days}
          <Text className="text-sm font-bold" style={{ color: ink }}>
            d{' '}
          </Text>
        </>
      )}
      {rest}
      <Text className="text-xs font-semibold text-secondary">
        {isPending ? ' until start' : ' left'}
      </Text>
    </Text>
  );
}
