/*
 * Draws one weekday as a grid of blocks and free slots, with a row of days to choose from. The
 * chosen day is the tab's only own choice: spans, free time, totals and the scroll position follow
 * from it and from a clock that ticks every 30 seconds. If the chosen day is the current weekday,
 * `now` holds the minute, and a card tells what is running or, failing that, what starts soon. A
 * press in the grid goes to the parent, with the times of a slot or the block.
 */
import { useEffect, useEffectEvent, useRef, useState, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { TimeBlock } from '../../../api/shapes/organisers';
import { localDateKey } from '../../../core/dates';
import { percentDone } from '../../../core/percent';
import { useClockValue, useClock, useRunningClock } from '../../../core/useClock';
import {
  DAY_MINUTES,
  formatTime12,
  isOn,
  minuteOfDay,
  spansOn,
  weekdayOf,
  type BlockSpan,
} from '../../../organisers/timetable';
import { Bar } from '../../../ui/Bar';
import { featherIcon } from '../../../ui/icons';
import { cardLook, SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import { BlockTile } from './BlockTile';
import { colorOf, STATE_COLORS, timesText, WEEK_DAYS, durationLabel } from './blocks';
import { aroundNow, dayTotal, freeTimes, timeAt } from './dayPlan';
import { DayGrid, MINUTE_HEIGHT } from './DayGrid';
import type { Prefill } from './TimeBlockEditor';

const ClockIcon = featherIcon('clock');
const FreeIcon = featherIcon('square');
/**
 * A next block that is further away than this gets no card.
 */
const SOON_MINUTES = 60;
/**
 * The delay between the choice of a day and the scroll to its place in the grid.
 */
const SCROLL_MS = 60;
/** How much stays visible above the moment to which the grid scrolls. */
const ABOVE = 120;
/**
 * The grid gets a window of its own, at most this high, that scrolls inside the scrolling screen;
 * hence `nestedScrollEnabled` below.
 */
const WINDOW_HEIGHT = 460;

interface TimetableTimelineTabProps {
  blocks: TimeBlock[];
  /**
   * `Required`, since a tapped slot has to supply every time, whereas the Add button may leave
   * them out.
   */
  onCreateAt: (times: Required<Prefill>) => void;
  onEdit: (block: TimeBlock) => void;
}

/** One weekday on a scale of 24 hours, with its blocks and free slots. */
export function TimetableTimelineTab({ blocks, onCreateAt, onEdit }: TimetableTimelineTabProps) {
  const clock = useClock();
  useRunningClock(clock, true, 30_000);
  const today = useClockValue(clock, (now) => weekdayOf(localDateKey(new Date(now))));
  const minute = useClockValue(clock, minuteOfDay);
  // `today` is only the first choice. When midnight passes, the chosen day stays and `today` moves
  // on, so the view turns into that of an ordinary other day.
  const [day, setDay] = useState(today);
  const dayBlocks = spansOn(blocks, day);
  // Null on any other weekday, which hides what concerns the present moment. Just after midnight
  // it is 0, a valid minute, so it has to be compared with null and not tested for truth.
  const now = day === today ? minute : null;
  // Worked out for the chosen day even if that isn't today; the result is used only where `now`
  // isn't null.
  const around = aroundNow(dayBlocks, minute);
  // Scheduled time is shown as the day less the free minutes, so the two chips add up to the whole
  // day: with 1320 of 1440 minutes free, 120 are scheduled.
  const free = freeTimes(dayBlocks);

  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  // An effect event reads the latest minute and blocks without making them dependencies. As
  // dependencies, they would scroll the grid back every time the minute changes, away from where
  // the user has moved it.
  const scrollToDay = useEffectEvent(() => {
    // Goes to the present moment, or else to the first block, or else to midnight. Near the top of
    // the day the margin would make the offset negative, as would a span with a start below 0, so
    // it is held at 0.
    const target = now ?? dayBlocks[0]?.start ?? 0;
    scroll.current?.scrollTo({ y: Math.max(0, target * MINUTE_HEIGHT - ABOVE), animated: true });
  });
  // Runs on opening and on each change of day. The cleanup drops a scroll that is still waiting,
  // so quick taps on several days cause one scroll, to the last.
  useEffect(() => {
    const timer = setTimeout(() => scrollToDay(), SCROLL_MS);
    return () => clearTimeout(timer);
  }, [day]);

  return (
    <>
      <View role="group" aria-label="Weekday" className="-mx-0.5 flex-row">
        {WEEK_DAYS.map(({ id, short, long }) => (
          <Tappable
            key={id}
            label={long}
            selected={id === day}
            className={`mx-0.5 min-h-11 flex-1 items-center justify-center rounded-xl border active:opacity-60 ${id === day ? 'border-blue-600 bg-blue-600' : 'border-border bg-surface1'}`}
            onPress={() => setDay(id)}
          >
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={1}
              className={`text-xs font-bold ${id === day ? 'text-white' : 'text-secondary'}`}
            >
              {short}
            </Text>
            {id === today && (
              <View className="absolute top-1 right-1 size-1.5 rounded-full bg-red-500" />
            )}
            {id !== day && blocks.some((block) => isOn(id, block)) && (
              <View className="absolute bottom-1 size-1 rounded-full bg-neutral-400" />
            )}
          </Tappable>
        ))}
      </View>
      <View className="flex-row flex-wrap gap-2">
        <TintChip
          color={tints.blue}
          icon={ClockIcon}
          label={`${dayTotal(DAY_MINUTES - free.minutes)} scheduled`}
        />
        <TintChip color={tints.slate} icon={FreeIcon} label={`${dayTotal(free.minutes)} free`} />
      </View>
      {now !== null && around.running && <NowCard span={around.running} now={now} />}
      {now !== null && !around.running && around.next && (
        <NextCard block={around.next.block} minutes={around.next.start - now} />
      )}
      <View className="flex-row flex-wrap items-center justify-between gap-x-3">
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          {WEEK_DAYS.find(({ id }) => id === day)!.long}
        </Text>
        {now !== null ? (
          <View className="flex-row items-center gap-1.5">
            <View className="size-2 rounded-full bg-red-500" />
            <Text className="text-xs/5 font-semibold text-text">
              {`Today · ${formatTime12(timeAt(now))}`}
            </Text>
          </View>
        ) : (
          !dayBlocks.length && (
            <Text className="text-xs/5 text-secondary">Tap any free slot to add one</Text>
          )
        )}
      </View>
      <ScrollView
        ref={scroll}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        tabIndex={0}
        className={cardLook}
        style={{ maxHeight: WINDOW_HEIGHT }}
      >
        <DayGrid
          blocks={dayBlocks}
          slots={free.slots}
          now={now}
          onCreateAt={onCreateAt}
          onEdit={onEdit}
        />
      </ScrollView>
    </>
  );
}

/**
 * Progress of the block that is running. The times come from the span and not from the block's own
 * clock times, so a block that began before midnight works too: with a span from -60 to 60, at
 * minute 30 there are 90 elapsed and 30 left.
 */
function NowCard({ span, now }: { span: BlockSpan; now: number }) {
  const { block, start, end } = span;
  const color = colorOf(block);
  const ink = useTintInk()(color);
  // For a span from 540 to 630 at minute 565, these are 25 and 65: the chip says "1h 5m left" and
  // the percentage is taken from 25 of 90. Under an hour the hours are left out, so 45 gives "45m
  // left".
  const [elapsed, left] = [now - start, end - now];
  const percent = percentDone(elapsed, end - start);
  const grey = 'text-xs/5 text-secondary';
  return (
    <View
      className="gap-2 rounded-2xl border bg-surface1 p-3"
      style={{ borderColor: withAlpha(color, '66') }}
    >
      <View className="flex-row items-center gap-2.5">
        <BlockTile block={block} />
        <View className="flex-1">
          <Text numberOfLines={1} className="text-base/6 font-bold" style={{ color: ink }}>
            {block.title}
          </Text>
          <Text className={grey}>{`${timesText(block)} · ${durationLabel(block)} total`}</Text>
        </View>
        <TintChip
          icon={ClockIcon}
          color={STATE_COLORS.running}
          label={`${left >= 60 ? `${Math.floor(left / 60)}h ` : ''}${left % 60}m left`}
        />
      </View>
      <Bar aria-hidden percent={percent} height={6} color={color} />
      <View className="flex-row flex-wrap justify-between gap-x-3">
        <Text className={grey}>{`${elapsed}m elapsed`}</Text>
        <Text className={grey}>{`${percent}% done`}</Text>
        <Text className={grey}>{`Ends ${formatTime12(block.endTime)}`}</Text>
      </View>
    </View>
  );
}

/**
 * Shown only when nothing is running. `minutes` is the time until the start: a block at 600 seen
 * at minute 560 "starts in 40m".
 */
function NextCard({ block, minutes }: { block: TimeBlock; minutes: number }) {
  // Exactly 60 minutes still shows the card; 61 doesn't.
  if (minutes > SOON_MINUTES) return null;
  return (
    <SurfaceCard level="sm" className="flex-row items-center gap-2.5 p-3">
      <BlockTile block={block} />
      <View className="flex-1">
        <Text numberOfLines={1} className="text-base/6 font-bold text-text-strong">
          {block.title}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {`starts in ${minutes}m · ${formatTime12(block.startTime)}`}
        </Text>
      </View>
      <TintChip color={STATE_COLORS.partly} label="Up next" />
    </SurfaceCard>
  );
}
