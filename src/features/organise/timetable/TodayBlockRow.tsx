/*
 * Turns a block's span, its log and the current minute into a card. The row derives from them
 * whether the block is done, due now or being timed, and these flags choose the tint, the chips
 * and the buttons. Taps on the tick and the timer go through `useBlockChange`, which gets the
 * block's id and day. The row keeps no copy of the result: what it shows follows from the props
 * and that hook. The elapsed time takes another path, from the clock and the log through a small
 * component of its own.
 */
import { Text, View } from 'react-native';
import type { TimeBlock, TimeBlockLog, TimerAction } from '../../../api/shapes/organisers';
import { formatClock, splitSeconds } from '../../../core/duration';
import { toServiceTime } from '../../../core/serviceClock';
import { useClockValue, type Clock } from '../../../core/useClock';
import { timedSeconds } from '../../../organisers/blockTimer';
import {
  dayOfSpan,
  formatTime12,
  isRunningAt,
  type BlockSpan,
} from '../../../organisers/timetable';
import { useBlockChange } from '../../../organisers/useBlockChange';
import { featherIcon, Stopwatch, type IconComponent } from '../../../ui/icons';
import { RoundTick } from '../../../ui/RoundTick';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { inkOn, tints, useTintInk, withAlpha } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import { BlockTile } from './BlockTile';
import { categoryOf, colorOf, STATE_COLORS, durationLabel } from './blocks';

const Play = featherIcon('play');
const Pause = featherIcon('pause');
const Stop = featherIcon('square');

/** "02:05", from one hour on "1h 2m" */
function elapsedText(seconds: number): string {
  // Zero hours is falsy, so 125 seconds go to the clock format. From 3600 on the seconds are
  // dropped: 3600 gives "1h 0m".
  const { hours, minutes } = splitSeconds(seconds);
  return hours ? `${hours}h ${minutes}m` : formatClock(seconds);
}

/**
 * Read off the hook, so the props below follow its signature: [0] is the function that sends the
 * request, [1] the handler for its failure.
 */
type TimerChange = Parameters<ReturnType<typeof useBlockChange>['changeTimer']>;

/** What can be done with the blocks of today. */
export interface BlockChanges {
  /** The query that reads the logs. */
  logsAnswer: Parameters<typeof useBlockChange>[0];
  onTickFailed: TimerChange[1];
  onTimerAction: (timer: TimerAction) => ReturnType<TimerChange[0]>;
  onTimerFailed: TimerChange[1];
}

interface TodayBlockRowProps extends BlockChanges {
  span: BlockSpan;
  /**
   * Undefined if there is no log for the block's day; that reads as not done and not started.
   */
  log: TimeBlockLog | undefined;
  /**
   * While false, the tick and the timer are replaced by empty space of the same width, so the row
   * doesn't jump when they appear.
   */
  isKnown: boolean;
  today: string;
  /**
   * On the same scale as the span's start and end: minutes since today began, which makes the
   * start of last night's block negative.
   */
  minute: number;
  clock: Clock;
}

/** One of today's blocks, with its tick and its timer. */
export function TodayBlockRow(props: TodayBlockRowProps) {
  const { span, log, isKnown, today, minute, clock } = props;
  const { logsAnswer, onTickFailed, onTimerAction, onTimerFailed } = props;
  const { block } = span;
  // Tick and timer both write to this day rather than to `today`, because a span can have begun
  // the evening before.
  const date = dayOfSpan(span, today);
  const blockDay = { blockId: block._id, date };
  const { isChanging, isTicking, tick, changeTimer } = useBlockChange(logsAnswer, blockDay);
  const inkOf = useTintInk();
  const color = colorOf(block);
  const ink = inkOf(color);

  // Without a log this is false, not undefined, so `!isDone` below is what a first tick sends.
  const isDone = log?.isCompleted === true;
  const status = log?.status ?? 'not_started';
  const isRunning = status === 'in_progress';
  const isNow = isRunningAt(minute, span);
  // A timer that runs or is paused keeps its buttons after the block's time is over or the block
  // is ticked; otherwise it couldn't be ended any more. For a block of 09:00-10:00 that is still
  // in progress at 10:05, `isNow` is false but `isRunning` holds.
  const hasTimer = isKnown && ((!isDone && isNow) || isRunning || status === 'paused');
  // Done wins over now: a block ticked before its end turns emerald at once. Null leaves the card
  // without a tint.
  const tint = isDone ? tints.emerald : isNow ? color : null;

  // The promise is dropped on purpose: a failure is reported through `onTimerFailed`, not to the
  // button that was pressed.
  const sendAction = (action: TimerAction['action']) =>
    void changeTimer(() => onTimerAction({ ...blockDay, action }), onTimerFailed);
  return (
    <SurfaceCard
      level="sm"
      className={`flex-row items-center gap-2 py-2 pl-3 ${minute >= span.end && !isDone ? 'opacity-80' : ''}`}
      style={tint && { borderColor: withAlpha(tint, '66'), backgroundColor: withAlpha(tint, '14') }}
    >
      <View
        className={`absolute inset-y-0 left-0 w-1 ${isDone ? 'opacity-40' : ''}`}
        style={{ backgroundColor: color }}
      />
      <View className="min-w-16">
        <Text maxFontSizeMultiplier={1.1} className="text-xs/5 font-bold text-text-strong">
          {formatTime12(block.startTime)}
        </Text>
        <Text maxFontSizeMultiplier={1.1} className="text-xs/4 text-secondary">
          {formatTime12(block.endTime)}
        </Text>
        <Text
          maxFontSizeMultiplier={1.1}
          className="text-xs/4 font-semibold"
          style={{ color: ink }}
        >
          {durationLabel(block)}
        </Text>
      </View>
      <View className="flex-1 gap-1">
        <View className="flex-row items-center gap-2">
          <BlockTile block={block} size={28} />
          <Text
            className={`flex-1 text-sm/5 font-bold ${isDone ? 'text-secondary line-through' : 'text-text-strong'}`}
          >
            {block.title}
          </Text>
        </View>
        <View className="flex-row flex-wrap items-center gap-1">
          {span.start < 0 && <TintChip color={tints.slate} label="Yesterday" />}
          <TintChip color={color} label={categoryOf(block).label} />
          {isNow && !isDone && !isRunning && <TintChip color={STATE_COLORS.now} label="NOW" />}
          <Elapsed block={block} log={log} clock={clock} />
          {/* Room for the timer's button. */}
          {!isKnown && isNow && <View className="ml-auto size-11" />}
          {hasTimer && (
            <View className="ml-auto flex-row">
              {isRunning ? (
                <TimerButton
                  icon={Pause}
                  label="Pause timer"
                  color={STATE_COLORS.running}
                  isOff={isChanging || isTicking}
                  onPress={() => sendAction('pause')}
                />
              ) : (
                <TimerButton
                  icon={Play}
                  label="Start timer"
                  color={STATE_COLORS.now}
                  isOff={isChanging || isTicking}
                  onPress={() => sendAction('start')}
                />
              )}
              {(isRunning || status === 'paused') && (
                <TimerButton
                  icon={Stop}
                  label="End timer"
                  color={STATE_COLORS.missed}
                  isOff={isChanging || isTicking}
                  onPress={() => sendAction('end')}
                />
              )}
            </View>
          )}
        </View>
      </View>
      {isKnown ? (
        <RoundTick
          label={isDone ? 'Mark not done' : 'Mark done'}
          title={block.title}
          isOn={isDone}
          isBusy={isChanging}
          onPress={() => void tick(!isDone, onTickFailed)}
        />
      ) : (
        <View className="w-11" />
      )}
    </SurfaceCard>
  );
}

interface ElapsedProps extends Pick<TodayBlockRowProps, 'log' | 'clock'> {
  block: TimeBlock;
}

function Elapsed({ block, log, clock }: ElapsedProps) {
  // The hook must stay above the early return, since React needs the same hooks on each render.
  // The text is therefore worked out even if no chip is shown.
  const text = useClockValue(clock, (now) =>
    elapsedText(timedSeconds(log, block, toServiceTime(now))),
  );
  const isRunning = log?.status === 'in_progress';
  // A running timer is shown from its first second, a stopped one only with a recorded duration
  // other than 0. A missing log shows nothing.
  if (!isRunning && !(log?.actualDuration && log.status !== 'not_started')) return null;
  return (
    <TintChip
      icon={Stopwatch}
      color={isRunning ? STATE_COLORS.running : tints.slate}
      label={text}
    />
  );
}

interface TimerButtonProps {
  icon: IconComponent;
  label: string;
  color: string;
  /**
   * Set while a tick or a timer change is under way, so that a second action can't be sent on top
   * of it.
   */
  isOff: boolean;
  onPress: () => void;
}

/**
 * `icon` is renamed because JSX takes a tag in lower case for a built-in element, not for a
 * component.
 */
const TimerButton = ({ icon: ButtonIcon, label, color, isOff, onPress }: TimerButtonProps) => (
  <Tappable
    label={label}
    disabled={isOff}
    className="size-11 items-center justify-center active:opacity-60 disabled:opacity-50"
    onPress={onPress}
  >
    <View
      className="size-8 items-center justify-center rounded-full"
      style={{ backgroundColor: color }}
    >
      <ButtonIcon size={14} color={inkOn(color)} />
    </View>
  </Tappable>
);
