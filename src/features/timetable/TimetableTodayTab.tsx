/*
 * Draws the blocks of today's weekday with a progress summary, a tick and timer buttons, and ends
 * running timers once their block's end time has come. One ticking clock gives both the day and
 * the minute, and from these follow the blocks shown, the marks read from the logs and what counts
 * as now. Ticks and timer actions leave through the parent's callbacks: the rows send them through
 * useBlockChange, while the automatic end calls the callback directly. The tab itself remembers
 * just which blocks it has already ended, so a mark or timer state changes on screen when the
 * parent passes other logs.
 */
import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import type { TimeBlock, TimeBlockLog, TimerAction } from '../../api/shapes/organisers';
import { formatYMD, localDateKey } from '../../core/dates';
import { formatClock } from '../../core/duration';
import { percentOf } from '../../core/percent';
import { useAtClock, useClock, useTicking, type Clock } from '../../core/useClock';
import {
  blocksOn,
  formatTime12,
  logsOn,
  timeToMinutes,
  weekdayOf,
} from '../../organisers/timetable';
import { useBlockChange } from '../../organisers/useBlockChange';
import { Bar } from '../../ui/Bar';
import { EmptyState } from '../../ui/EmptyState';
import { featherIcon, Flame, Stopwatch, type IconComponent } from '../../ui/icons';
import { RoundTick } from '../../ui/RoundTick';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { inkOn, tints, useTintInk, withAlpha } from '../../ui/theme';
import { TintChip } from '../../ui/TintChip';
import { BlockTile } from './BlockParts';
import { categoryOf, colorOf, STATE_COLORS, writtenDuration } from './blocks';

const ClockIcon = featherIcon('clock');
const Play = featherIcon('play');
const Pause = featherIcon('pause');
const Stop = featherIcon('square');

/**
 * Minutes since local midnight, the scale that timeToMinutes is compared on below: at 18:05 it
 * gives 60 * 18 + 5 = 1085.
 */
const minuteOfDay = (now: number) => {
  const date = new Date(now);
  return 60 * date.getHours() + date.getMinutes();
};

/** "02:05", from one hour on "1h 2m" */
const elapsedText = (seconds: number) =>
  seconds < 3600
    ? formatClock(seconds)
    : `${Math.floor(seconds / 3600)}h ${Math.floor(seconds / 60) % 60}m`;

/**
 * Seconds timed so far: what the log has stored, plus the stretch since lastStartTime while the
 * timer runs. With 60 stored and a start 65.4 seconds ago it gives 60 + 65 = 125, which
 * elapsedText writes as "02:05". A paused log adds no stretch, so its figure stands still. A start
 * time that can't be parsed gives NaN, which counts as 0, and one ahead of the phone's clock would
 * give a negative stretch, which is cut to 0.
 */
function secondsOf(log: TimeBlockLog | undefined, now: number): number {
  const since = log?.status === 'in_progress' && log.lastStartTime;
  const running = since ? Math.floor((now - Date.parse(since)) / 1000) : 0;
  return (log?.actualDuration || 0) + Math.max(0, running || 0);
}

/**
 * The arguments of a row's change function: first the request to run, then the optional handler
 * for its failure. The callbacks below take their types from here, so that they fit when a row
 * passes them on.
 */
type Change = Parameters<ReturnType<typeof useBlockChange>['change']>;

interface TimetableTodayTabProps {
  blocks: TimeBlock[];
  /** Undefined until they are known: then nothing can be marked or timed. */
  logs: TimeBlockLog[] | undefined;
  /** Their last day. For some seconds after midnight it isn't today. */
  lastDay: string;
  /** Of which they are read. */
  logsAnswer: Parameters<typeof useBlockChange>[0];
  onToggle: (blockId: string, date: string) => ReturnType<Change[0]>;
  onToggleFailed: Change[1];
  onTimerAction: (timer: TimerAction) => ReturnType<Change[0]>;
  /**
   * Must be given, unlike onToggleFailed, because the automatic end calls it without checking that
   * it is there.
   */
  onTimerFailed: NonNullable<Change[1]>;
  /** Why the logs aren't there. */
  notice: ReactNode;
}

export function TimetableTodayTab(props: TimetableTodayTabProps) {
  const { blocks, logs, lastDay, onTimerAction, onTimerFailed, notice } = props;
  const clock = useClock();
  useTicking(clock, true, 1000);
  const today = useAtClock(clock, (now) => localDateKey(new Date(now)));
  const minute = useAtClock(clock, minuteOfDay);
  const dayBlocks = blocksOn(blocks, weekdayOf(today));
  // Logs of another day give no marks. Between midnight and the parent's new lastDay the rows
  // therefore count as unknown: they offer neither tick nor timer, and no timer is ended
  // automatically.
  const marks = logs && today === lastDay ? logsOn(logs, today) : undefined;

  /** Each is ended once, whether or not that succeeds. */
  const ended = useRef(new Set<string>());
  // Failure is read from the error field of the answer. The row's change isn't involved here, so
  // the failure handler has to be called by hand.
  async function end(blockId: string) {
    const { error } = await onTimerAction({ blockId, date: today, action: 'end' });
    if (error) onTimerFailed(error);
  }
  // As an effect event it sees the blocks, marks and day of the latest render without being a
  // dependency itself. A block that ends at 19:00 is over from minute 1140 on. Its id is noted
  // before the request leaves, because the effect can run again while the answer is still pending
  // and would otherwise send a second end.
  const endWhatIsOver = useEffectEvent(() => {
    for (const { _id: blockId, endTime } of dayBlocks) {
      const isRunning = marks?.get(blockId)?.status === 'in_progress';
      if (!isRunning || minute < timeToMinutes(endTime) || ended.current.has(blockId)) continue;
      ended.current.add(blockId);
      void end(blockId);
    }
  });
  // Lists the values that dayBlocks and marks are derived from, plus the minute, whose change is
  // what brings a running block to its end. It also runs on mounting, so a timer whose end passed
  // earlier today is ended as soon as its log is known.
  useEffect(() => endWhatIsOver(), [blocks, logs, lastDay, minute, today]);

  // Stays below the hooks, which have to run in the same order on every render. From here on there
  // is at least one block, so the total given to Summary isn't 0 and AllDone can't appear for an
  // empty day.
  if (!dayBlocks.length) {
    return (
      <EmptyState
        icon={ClockIcon}
        title="No blocks for today"
        message="Go to Schedule tab to add your routine."
      />
    );
  }
  // Undefined, not 0, while the marks are unknown. Summary then leaves out the percentage and the
  // bar, and the comparison with the number of blocks below fails, so AllDone stays away.
  const done = marks && dayBlocks.filter(({ _id }) => marks.get(_id)?.isCompleted).length;
  return (
    <>
      <Summary today={today} done={done} total={dayBlocks.length} />
      {notice}
      {dayBlocks.map((block) => (
        <TodayBlockRow
          key={block._id}
          {...props}
          block={block}
          log={marks?.get(block._id)}
          isKnown={marks !== undefined}
          today={today}
          minute={minute}
          clock={clock}
        />
      ))}
      {done === dayBlocks.length && <AllDone />}
    </>
  );
}

interface SummaryProps {
  today: string;
  done: number | undefined;
  total: number;
}

function Summary({ today, done, total }: SummaryProps) {
  const inkOf = useTintInk();
  const percent = done === undefined ? undefined : percentOf(done, total);
  // The done colour is kept for exactly 100 percent. The figure takes on the tint from 50 percent,
  // the bar at any percentage.
  const tint = percent === 100 ? STATE_COLORS.done : STATE_COLORS.now;
  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3.5">
      <View className="flex-row items-center gap-3">
        <View className="flex-1">
          <Text className="text-xs/5 font-bold uppercase" style={{ color: inkOf(tints.blue) }}>
            Today
          </Text>
          <Text className="text-base/6 font-bold text-text-strong">
            {formatYMD(today, 'longWeekdayAndDate')}
          </Text>
        </View>
        {percent !== undefined && (
          <View className="items-end">
            <Text
              className="text-2xl/8 font-extrabold text-text-strong"
              style={percent >= 50 && { color: inkOf(tint) }}
            >
              {percent}%
            </Text>
            <Text className="text-xs/4 text-muted dark:text-neutral-400">
              {`${done}/${total} done`}
            </Text>
          </View>
        )}
      </View>
      {percent !== undefined && <Bar aria-hidden percent={percent} height={5} color={tint} />}
    </SurfaceCard>
  );
}

function AllDone() {
  const emerald = useTintInk()(tints.emerald);
  return (
    <View className="flex-row items-center justify-center gap-2 rounded-2xl border border-emerald-500/40 bg-emerald-500/10 p-3">
      <Flame size={18} color={emerald} />
      <Text className="shrink text-sm/6 font-bold" style={{ color: emerald }}>
        All done for today! Great work 🎉
      </Text>
    </View>
  );
}

interface TodayBlockRowProps extends TimetableTodayTabProps {
  block: TimeBlock;
  log: TimeBlockLog | undefined;
  /**
   * Tells two cases apart in which log is undefined: the logs aren't known yet, or they are known
   * and hold nothing for this block. Just the second can be ticked or timed.
   */
  isKnown: boolean;
  today: string;
  minute: number;
  clock: Clock;
}

/**
 * One block of the day. Its tick and its timer buttons share a single change, so while one request
 * is under way isChanging holds back both. The tab's own props arrive by spreading, and the row's
 * values are set after them.
 */
function TodayBlockRow(props: TodayBlockRowProps) {
  const { block, log, isKnown, today, minute, clock } = props;
  const { logsAnswer, onToggle, onToggleFailed, onTimerAction, onTimerFailed } = props;
  const { isChanging, change } = useBlockChange(logsAnswer);
  const inkOf = useTintInk();
  const color = colorOf(block);
  const ink = inkOf(color);

  const isDone = log?.isCompleted === true;
  const status = log?.status ?? 'not_started';
  const isRunning = status === 'in_progress';
  const end = timeToMinutes(block.endTime);
  // The start counts and the end doesn't: a block from 18:00 to 19:00 is current from minute 1080
  // to 1139. At 1140 it is over, the same minute from which the tab ends its timer.
  const isNow = timeToMinutes(block.startTime) <= minute && minute < end;
  // Starting afresh is offered just during the block's hours and while it isn't done. A timer that
  // runs or is paused keeps its buttons even outside those hours or on a done block, as it could
  // not be ended by hand otherwise.
  const hasTimer = isKnown && ((!isDone && isNow) || isRunning || status === 'paused');
  // Done wins over current, so a block ticked during its hours turns emerald. The others get null
  // and keep the plain border and background.
  const tint = isDone ? tints.emerald : isNow ? color : null;

  const time = (action: TimerAction['action']) =>
    void change(() => onTimerAction({ blockId: block._id, date: today, action }), onTimerFailed);
  return (
    <View
      className={`flex-row items-center gap-2 overflow-hidden rounded-2xl border border-border bg-surface1 py-2 pl-3 ${minute >= end && !isDone ? 'opacity-60' : ''}`}
      style={tint && { borderColor: withAlpha(tint, '66'), backgroundColor: withAlpha(tint, '14') }}
    >
      <View
        className={`absolute inset-y-0 left-0 w-1 ${isDone ? 'opacity-40' : ''}`}
        style={{ backgroundColor: color }}
      />
      <View className="w-16">
        <Text maxFontSizeMultiplier={1.1} className="text-xs/5 font-bold text-text-strong">
          {formatTime12(block.startTime)}
        </Text>
        <Text maxFontSizeMultiplier={1.1} className="text-xs/4 text-muted dark:text-neutral-400">
          {formatTime12(block.endTime)}
        </Text>
        <Text
          maxFontSizeMultiplier={1.1}
          className="text-xs/4 font-semibold"
          style={{ color: ink }}
        >
          {writtenDuration(block)}
        </Text>
      </View>
      <View className="flex-1 gap-1">
        <View className="flex-row items-center gap-2">
          <BlockTile block={block} size={28} />
          <Text
            className={`flex-1 text-sm/5 font-bold ${isDone ? 'text-muted line-through dark:text-neutral-400' : 'text-text-strong'}`}
          >
            {block.title}
          </Text>
        </View>
        <View className="flex-row flex-wrap items-center gap-1">
          <TintChip color={color} label={categoryOf(block).label} />
          {isNow && !isDone && !isRunning && <TintChip color={STATE_COLORS.now} label="NOW" />}
          <Elapsed log={log} clock={clock} />
          {hasTimer && (
            <View className="ml-auto flex-row">
              {isRunning ? (
                <TimerButton
                  icon={Pause}
                  label="Pause timer"
                  color={STATE_COLORS.running}
                  isOff={isChanging}
                  onPress={() => time('pause')}
                />
              ) : (
                <TimerButton
                  icon={Play}
                  label="Start timer"
                  color={STATE_COLORS.now}
                  isOff={isChanging}
                  onPress={() => time('start')}
                />
              )}
              {(isRunning || status === 'paused') && (
                <TimerButton
                  icon={Stop}
                  label="End timer"
                  color={STATE_COLORS.missed}
                  isOff={isChanging}
                  onPress={() => time('end')}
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
          onPress={() => void change(() => onToggle(block._id, today), onToggleFailed)}
        />
      ) : (
        <View className="w-3" />
      )}
    </View>
  );
}

/**
 * The chip with the time spent, which works out its text from the clock itself. It shows for a
 * running timer even at 0 seconds, and otherwise when some time is stored and the status isn't
 * not_started. The clock hook must stay above the return of null.
 */
function Elapsed({ log, clock }: Pick<TodayBlockRowProps, 'log' | 'clock'>) {
  const text = useAtClock(clock, (now) => elapsedText(secondsOf(log, now)));
  const isRunning = log?.status === 'in_progress';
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
  isOff: boolean;
  onPress: () => void;
}

/**
 * The pressable area is larger than the coloured disc inside it, which keeps small buttons easy to
 * hit. The icon is renamed because JSX takes a lower-case tag for a built-in element, not for a
 * component.
 */
const TimerButton = ({ icon: ButtonIcon, label, color, isOff, onPress }: TimerButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-disabled={isOff}
    disabled={isOff}
    className={`size-11 items-center justify-center ${isOff ? 'opacity-50' : 'active:opacity-60'}`}
    onPress={onPress}
  >
    <View
      className="size-8 items-center justify-center rounded-full"
      style={{ backgroundColor: color }}
    >
      <ButtonIcon size={14} color={inkOn(color)} />
    </View>
  </Pressable>
);
