/*
 * Shows the blocks that matter at this minute, each with its log, under a count of how much of
 * today is done. A clock gives the day and the minute; the day's spans follow from them, and
 * `listedAt` picks the rows. Logs are used only once they reach up to today; before that, the rows
 * are told that nothing is known and the figures show dashes. Ticks and timer presses are left to
 * the rows, which receive the callbacks with the rest of the props.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { formatYMD, localDateKey } from '../../../core/dates';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { percentOf } from '../../../core/percent';
import { useClockValue, useClock, useRunningClock } from '../../../core/useClock';
import { unlistedRunningBlocks, runningTimers } from '../../../organisers/blockTimer';
import {
  dayOfSpan,
  listedAt,
  logsOn,
  minuteOfDay,
  spansOn,
  weekdayOf,
  type BlockSpan,
} from '../../../organisers/timetable';
import { Bar } from '../../../ui/Bar';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon, Flame } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import { TodayBlockRow, type BlockChanges } from './TodayBlockRow';
import { STATE_COLORS } from './blocks';

const ClockIcon = featherIcon('clock');

interface TimetableTodayTabProps extends BlockChanges {
  blocks: TimeBlock[];
  /** Undefined until they are loaded: nothing can be ticked or timed before. */
  logs: TimeBlockLog[] | undefined;
  /** The last day of `logs`: for some seconds after midnight, that is yesterday. */
  lastDay: string;
  /** Says why the logs couldn't be loaded. */
  notice: ReactNode;
}

export function TimetableTodayTab(props: TimetableTodayTabProps) {
  const { blocks, logs, lastDay, notice } = props;
  const clock = useClock();
  // Ticks every second, but only while the screen is in focus.
  useRunningClock(clock, useScreenFocused(), 1000);
  // Comes from this tab's own clock, so it can be a day ahead of `lastDay` until the parent has
  // caught up.
  const today = useClockValue(clock, (now) => localDateKey(new Date(now)));
  const minute = useClockValue(clock, minuteOfDay);
  const spans = spansOn(blocks, weekdayOf(today));
  // A span with a negative start began yesterday. It may be listed, but it doesn't count towards
  // today's total.
  const ofToday = spans.filter(({ start }) => start >= 0);
  // Both conditions are needed: logs that end yesterday would make today's blocks look undone,
  // though nothing is known about them yet.
  const isKnown = logs !== undefined && today === lastDay;
  const listed = listedAt(minute, spans, today);
  // Timers that run outside the listed spans are added at the end, so that they can still be
  // stopped. `listed` is passed along to keep out blocks that already have a row.
  if (isKnown) listed.push(...unlistedRunningBlocks(runningTimers(blocks, logs), listed, today));
  // A span is looked up under the day on which it began. Shortly after midnight, a block from
  // 23:00 to 01:00 thus finds yesterday's log, not an empty one for today.
  const logOf = (span: BlockSpan) =>
    isKnown ? logsOn(logs, dayOfSpan(span, today)).get(span.block._id) : undefined;

  // Tested after the running timers are added, so a timer left running keeps its row even when no
  // span is listed.
  if (!listed.length) {
    return (
      <EmptyState
        icon={ClockIcon}
        title="No blocks for today"
        message="Go to Schedule tab to add your routine."
      />
    );
  }
  // Undefined, not 0, while the logs are unknown: 0 would claim that nothing has been done.
  const done = isKnown ? ofToday.filter((span) => logOf(span)?.isCompleted).length : undefined;
  // The rows' key includes the start because one block can have two spans in a day: a nightly
  // block from 23:00 has one from last night at -60 and tonight's at 1380. The id alone would give
  // both the same key.
  return (
    <>
      <Summary today={today} done={done} total={ofToday.length} />
      {notice}
      {listed.map((span) => (
        <TodayBlockRow
          key={`${span.block._id} ${span.start}`}
          {...props}
          span={span}
          log={logOf(span)}
          isKnown={isKnown}
          today={today}
          minute={minute}
          clock={clock}
        />
      ))}
      {ofToday.length > 0 && done === ofToday.length && <AllDone />}
    </>
  );
}

interface SummaryProps {
  today: string;
  /** Undefined until it is known. */
  done: number | undefined;
  /**
   * Counts the spans that start today. At 0 the figures and the bar are left out.
   */
  total: number;
}

function Summary({ today, done, total }: SummaryProps) {
  const inkOf = useTintInk();
  // With 2 of 4 done this is 50, and the figure takes on the tint; with 1 of 4 it keeps the plain
  // text colour. The colour for done is reserved for 100.
  const percent = done === undefined ? undefined : percentOf(done, total);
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
        {total > 0 && (
          <View className="items-end">
            <Text
              className="text-2xl/8 font-extrabold text-text-strong"
              style={percent !== undefined && percent >= 50 && { color: inkOf(tint) }}
            >
              {percent ?? '–'}%
            </Text>
            <Text className="text-xs/4 text-secondary">{`${done ?? '–'}/${total} done`}</Text>
          </View>
        )}
      </View>
      {total > 0 && <Bar aria-hidden percent={percent ?? 0} height={5} color={tint} />}
    </SurfaceCard>
  );
}

/**
 * Appears once each block that starts today is ticked. While the logs are unknown, `done` is
 * undefined and equals no total, so the praise can't come too early.
 */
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
