/*
 * Shows the state of the focus timer: a large face with a ring around the time, and a line of text
 * with state, goal and sessions. Both derive what they show from the day's log and a shared clock
 * and keep no time themselves. The ring and the totals count the whole day, whereas the large
 * digits count down in a pomodoro or a break and count up otherwise. A break takes precedence over
 * a running log in labels and colours.
 */
import { Text, View } from 'react-native';
import type { FocusLog } from '../../../api/shapes/organisers';
import { pluralize } from '../../../core/pluralize';
import { formatClock } from '../../../core/duration';
import { percentDone } from '../../../core/percent';
import { useClockValue, type Clock } from '../../../core/useClock';
import { liveSeconds } from '../../../organisers/focusTimer';
import { Brain, featherIcon } from '../../../ui/icons';
import { Ring } from '../../../ui/Ring';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import { goalText } from './focusDays';
import type { FocusMode } from './focusSettings';

const SIZE = 240;
const Coffee = featherIcon('coffee');

interface FocusFaceProps {
  clock: Clock;
  mode: FocusMode;
  /**
   * A log with activeSince counts as running; without a log, the timer counts as stopped.
   */
  log: FocusLog | undefined;
  /**
   * Must be above zero, because the ring's percentage is divided by it: 0 of 0 would be NaN.
   */
  goalSeconds: number;
  focusMinutes: number;
  /**
   * A moment in milliseconds, like the clock's values; null when there is no break.
   */
  breakEnd: number | null;
  /** When the running pomodoro phase began; null without one. */
  phaseSince: number | null;
}

/** The time on the large clock: what is left of a phase, or the day's time. */
function clockSeconds(face: Omit<FocusFaceProps, 'clock' | 'goalSeconds'>, now: number): number {
  const { mode, log, focusMinutes, breakEnd, phaseSince } = face;
  // Outside a pomodoro the digits are the day's total, whatever breakEnd and phaseSince hold.
  if (mode !== 'pomodoro') return liveSeconds(log, now);
  // Tested before the focus phase, so during a break the digits show what is left of it: an end
  // 90,000 ms away gives 90 seconds.
  if (breakEnd !== null) return (breakEnd - now) / 1000;
  // Before a phase starts nothing has elapsed, so the full length is shown. The lower limit covers
  // a clock value slightly before phaseSince, which would otherwise show more than the full
  // length.
  const elapsed = phaseSince === null ? 0 : Math.max(0, (now - phaseSince) / 1000);
  // With 25 minutes and a phase begun 90 seconds ago, this is 1500 - 90 = 1410 seconds.
  return focusMinutes * 60 - elapsed;
}

export function FocusFace({ clock, goalSeconds, ...face }: FocusFaceProps) {
  const { mode, log, breakEnd } = face;
  const { muted } = useThemeColors();
  const inkOf = useTintInk();
  const isRunning = Boolean(log?.activeSince);
  const isOnBreak = breakEnd !== null;

  // From seven characters on, as in 1:05:09, the digits are set in a smaller size below, so that
  // they fit inside the ring.
  const time = useClockValue(clock, (now) => formatClock(clockSeconds(face, now)));
  // The day's total against the goal, also during a pomodoro, when the large digits show only the
  // current phase. The ring uses the same total: 1800 of 7200 seconds gives 250 tenths, so 25%,
  // and it stops at 100% once the goal is passed.
  const total = useClockValue(clock, (now) => goalText(liveSeconds(log, now), goalSeconds));
  // Rounded to 0.1%: smaller steps are invisible, but each would redraw the ring.
  const percent = useClockValue(
    clock,
    (now) => Math.min(1000, Math.round((1000 * liveSeconds(log, now)) / goalSeconds)) / 10,
  );

  const isPomodoro = mode === 'pomodoro';
  // A pomodoro reads "Focus" even while it is stopped; only the colour then tells that it isn't
  // running. "Recording" and "Ready" belong to the other modes.
  const phase = isOnBreak ? 'Break' : isPomodoro ? 'Focus' : isRunning ? 'Recording' : 'Ready';
  const PhaseIcon = isOnBreak ? Coffee : isPomodoro ? Brain : null;
  // Undefined when idle: the label then turns muted and the digits keep the normal text colour
  // from their class.
  const tint = isOnBreak ? tints.emerald : isRunning ? tints.indigo : undefined;
  const phaseInk = tint ? inkOf(tint) : muted;
  return (
    <View className="items-center justify-center self-center" style={{ width: SIZE, height: SIZE }}>
      <Ring
        size={SIZE}
        strokeWidth={12}
        percent={percent}
        color={isOnBreak ? '#34d399' : isRunning ? '#818cf8' : tints.indigo}
        trackColor="#7878782e"
      />
      <View className="absolute inset-0 items-center justify-center gap-1 px-6">
        <View className="flex-row items-center gap-1.5">
          {PhaseIcon && <PhaseIcon size={14} color={phaseInk} />}
          <Text
            className="text-xs/5 font-bold tracking-wider uppercase"
            style={{ color: phaseInk }}
          >
            {phase}
          </Text>
        </View>
        <Text
          role="timer"
          maxFontSizeMultiplier={1.1}
          className={`font-extrabold text-text-strong tabular-nums ${time.length >= 7 ? 'text-3xl' : 'text-[46px]/14'}`}
          style={tint ? { color: inkOf(tint) } : undefined}
        >
          {time}
        </Text>
        <Text
          maxFontSizeMultiplier={1.2}
          className="text-center text-xs/5 text-secondary tabular-nums"
        >
          {total}
        </Text>
      </View>
    </View>
  );
}

interface FocusStatusProps extends Pick<FocusFaceProps, 'clock' | 'log' | 'goalSeconds'> {
  /**
   * Passed in ready-made, as this line has no breakEnd to derive it from.
   */
  isOnBreak: boolean;
}

/** Says whether the timer runs, and how much of the day's goal is reached. */
export function FocusStatus({ clock, log, goalSeconds, isOnBreak }: FocusStatusProps) {
  const inkOf = useTintInk();
  const isRunning = Boolean(log?.activeSince);
  // Limited to 100, so 90 minutes against a goal of 60 reads as 100% of goal.
  const percent = useClockValue(clock, (now) =>
    Math.min(100, percentDone(liveSeconds(log, now), goalSeconds)),
  );
  // The break is tested first, so a log that is still active doesn't read as "Recording…" during
  // one. The dot before the text follows the same rule.
  const [state, tint] = isOnBreak
    ? ['On a break — relax', tints.emerald]
    : isRunning
      ? ['Recording…', tints.indigo]
      : ['Paused', tints.slate];
  const grey = 'text-sm/6 text-secondary';
  return (
    <View className="flex-row flex-wrap items-center justify-center gap-x-2">
      {isRunning && !isOnBreak && <View className="size-2 rounded-full bg-indigo-400" />}
      <Text
        accessibilityLiveRegion="polite"
        className="text-sm/6 font-semibold"
        style={{ color: inkOf(tint) }}
      >
        {state}
      </Text>
      <Text className={grey}>{`• ${percent}% of goal`}</Text>
      <Text className={grey}>{`• ${pluralize(log?.sessions ?? 0, 'session')}`}</Text>
    </View>
  );
}
