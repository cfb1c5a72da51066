/*
 * Draws a table of habits by day, with a fixed column of names beside columns that scroll
 * sideways. `HabitGrid` owns the frame and the scrolling, and gets the header and the rows from
 * its caller; `DayHeads` and `HabitDayRow` are the ones for days. A row splits its days into past,
 * today and future: today is a checkbox, and the days on either side are one drawing and one
 * button each. Headings, cells and the first scroll offset share one column width, and both halves
 * of the table share the row height, which keeps everything aligned.
 */
import { memo, useRef, type ComponentRef, type ReactNode } from 'react';
import { Text, View, type ScrollView } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { Habit } from '../../../api/shapes/organisers';
import { formatYMD } from '../../../core/dates';
import { pluralize } from '../../../core/pluralize';
import { useInstantTick } from '../../../core/useInstantTick';
import { isBad, tickedDays } from '../../../organisers/habits';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { SidewaysScroll } from '../../../ui/swipe/SidewaysScroll';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { useVirtualRows } from '../../../ui/useVirtualRows';
import { tintOf } from './habitLooks';
import { HabitNameCell, useGridSizes, type HabitActions } from './HabitNameCell';

/**
 * `fromToday` multiplies by this too: with today at index 9, the grid starts at 8 × 46 = 368, so
 * yesterday is the first column. If today isn't among the days, the index of -1 ends up as offset
 * 0.
 */
const DAY_WIDTH = 46;
/**
 * The outline drawn in `OtherDays` has this size written into its path, so a change here has to be
 * made there as well.
 */
const BOX = 34;

interface HabitGridProps extends HabitActions {
  /** Identifies the columns: when they change, the grid scrolls to `from` again. */
  columnsKey: string;
  habits: Habit[];
  today: string;
  /** The header of the scrolling columns. */
  head: ReactNode;
  /** The scroll offset at first: the left edge of the columns that matter most. */
  from?: number;
  /**
   * The row has to be as tall as `rowHeight` from `useGridSizes`: names and days are drawn in
   * separate columns, and only equal heights keep a habit's name beside its days.
   */
  drawRow: (habit: Habit) => ReactNode;
}

/** A table in which the habits' names stay in view while the other columns scroll sideways. */
export function HabitGrid(props: HabitGridProps) {
  const { columnsKey, habits, today, head, from = 0, drawRow, ...actions } = props;
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  // Called from the content's `onLayout`, because a scroll view can't move to an offset before its
  // content has a width. A new `key` mounts the content again, which brings a new layout and so a
  // new scroll.
  const scrollThere = () => scroll.current?.scrollTo({ x: from, animated: false });
  const { headHeight, rowHeight } = useGridSizes();
  // Both columns draw their rows with the same `drawNear`, so they show the same habits at the
  // same heights.
  const { containerProps, drawNear } = useVirtualRows(habits, rowHeight);
  return (
    <View {...containerProps}>
      <SurfaceCard level="sm" className="flex-row pl-3">
        <View className="w-37 pr-1.5">
          <View className="justify-center" style={{ height: headHeight }}>
            <Text className="text-xs/5 font-bold text-secondary">Habit</Text>
          </View>
          {drawNear((habit) => (
            <HabitNameCell key={habit._id} habit={habit} today={today} {...actions} />
          ))}
        </View>
        <View className="flex-1 overflow-hidden rounded-r-2xl border-l border-border">
          {/* Remounted at midnight too, when `from` changes: today's column may be out of view. */}
          <SidewaysScroll key={`${columnsKey} ${from}`} ref={scroll} isPlain>
            <View onLayout={scrollThere}>
              {head}
              {drawNear(drawRow)}
            </View>
          </SidewaysScroll>
        </View>
      </SurfaceCard>
    </View>
  );
}

/** The scroll offset that shows yesterday and today first. */
export const fromToday = (days: string[], today: string): number =>
  Math.max(0, days.indexOf(today) - 1) * DAY_WIDTH;

interface DayHeadsProps {
  days: string[];
  today: string;
}

export function DayHeads({ days, today }: DayHeadsProps) {
  'use memo';
  const { headHeight } = useGridSizes();
  return (
    <View className="flex-row" style={{ height: headHeight }}>
      {days.map((day) => {
        // Today's heading has the same indigo background as the cell of `TodayCell` below it, so
        // that the two read as one column. The day's number is cut from the key: "2026-03-05"
        // gives "05", shown as 5.
        const isToday = day === today;
        const ink = isToday ? 'text-accent' : 'text-secondary';
        return (
          <View
            key={day}
            className={`items-center justify-center ${isToday ? 'bg-indigo-500/10' : ''}`}
            style={{ width: DAY_WIDTH }}
          >
            <Text className={`text-[10px]/4 font-bold uppercase ${ink}`}>
              {formatYMD(day, 'weekday')}
            </Text>
            <Text className={`text-sm/5 font-bold ${ink}`}>{Number(day.slice(8))}</Text>
          </View>
        );
      })}
    </View>
  );
}

interface HabitDayRowProps extends DayHeadsProps {
  habit: Habit;
  isTicking: boolean;
  /**
   * The row is memoised, so it is skipped only if this function, `onOtherDay` and `days` stay the
   * same objects between the parent's renders.
   */
  onTick: (id: string) => void;
  /** For a tap on a day that can't be changed. */
  onOtherDay: (isPast: boolean) => void;
}

/** Only today can be ticked. It has a button of its own: only that is redrawn while a tick is in flight. */
export const HabitDayRow = memo(function HabitDayRow(props: HabitDayRowProps) {
  'use memo';
  const { habit, days, today, isTicking, onTick, onOtherDay } = props;
  const { rowHeight } = useGridSizes();
  // A set, because each day is looked up several times while the row is drawn, and a habit may
  // have years of ticks.
  const done = new Set(tickedDays(habit));
  // Date keys with leading zeros sort as text in the order of time, so plain comparison is enough.
  // The row puts past, today and future side by side, so `days` must be in ascending order, or the
  // cells wouldn't stand under their headings.
  const past = days.filter((day) => day < today);
  const future = days.filter((day) => day > today);
  return (
    <View className="flex-row border-t border-border" style={{ height: rowHeight }}>
      <OtherDays habit={habit} days={past} done={done} isPast onPress={() => onOtherDay(true)} />
      {days.includes(today) && (
        <TodayCell
          habit={habit}
          isOn={done.has(today)}
          isTicking={isTicking}
          onPress={() => onTick(habit._id)}
        />
      )}
      <OtherDays habit={habit} days={future} done={done} onPress={() => onOtherDay(false)} />
    </View>
  );
});

interface OtherDaysProps {
  habit: Habit;
  days: string[];
  done: ReadonlySet<string>;
  isPast?: boolean;
  onPress: () => void;
}

/** Many days in one SVG: with a view for each day, a month of thirty habits would take seconds to draw. */
function OtherDays({ habit, days, done, isPast, onPress }: OtherDaysProps) {
  'use memo';
  const { rowHeight } = useGridSizes();
  const tint = tintOf(habit);
  const ink = useTintInk()(tint);
  // Comes after the hooks, which have to run in the same order on each render. Without it, a range
  // that starts or ends with today would get a button without width.
  if (!days.length) return null;
  const width = days.length * DAY_WIDTH;
  // Centres the box in the row: a height of 54 would leave 10 above and below.
  const top = (rowHeight - BOX) / 2;
  // Joins the shapes of the days that are done, or of those that aren't, into one path. `left` is
  // the left edge of a day's box: 6 for the first day, 52 for the second.
  const path = (isDone: boolean, draw: (left: number) => string) =>
    days
      .map((day, index) =>
        done.has(day) === isDone ? draw(index * DAY_WIDTH + (DAY_WIDTH - BOX) / 2) : '',
      )
      .join('');
  // Each side is 9 + 16 + 9 = 34, which is `BOX`, with corners of 9 like those of the box in
  // `TodayCell`.
  const box = (left: number) =>
    `M${left + 9} ${top}h16a9 9 0 0 1 9 9v16a9 9 0 0 1 -9 9h-16a9 9 0 0 1 -9 -9v-16a9 9 0 0 1 9 -9Z`;
  // The tick runs from (10.5, 17.5) through (15, 22) to (23.5, 13) within the box, so it is
  // centred on 17, half of its width.
  const checks = path(true, (left) => `M${left + 10.5} ${top + 17.5}l4.5 4.5 8.5 -9`);
  // Two half circles of radius 4 around the box's centre at 17, as wide as the small circle in
  // `TodayCell`.
  const circles = path(false, (left) => `M${left + 13} ${top + 17}a4 4 0 1 0 8 0a4 4 0 1 0 -8 0Z`);
  const count = days.filter((day) => done.has(day)).length;
  // The drawing is hidden from screen readers, so this label has to say what it shows. Past days
  // are summed up, such as "3 of 9 other days done"; for coming days only their number is given.
  const state = isPast
    ? `${count} of ${pluralize(days.length, 'other day')} done`
    : `${pluralize(days.length, 'day')} to come`;
  return (
    <Tappable label={`${habit.title}: ${state}`} className="opacity-70" onPress={onPress}>
      <Svg aria-hidden width={width} height={rowHeight}>
        <Path d={path(false, box)} fill="none" stroke={tints.slate} strokeOpacity={0.4} />
        <Path d={path(true, box)} fill={withAlpha(tint, '38')} stroke={tint} />
        <Path d={checks} fill="none" stroke={ink} strokeWidth={2} strokeLinecap="round" />
        <Path d={circles} fill="none" stroke={tints.slate} strokeOpacity={0.6} />
      </Svg>
    </Tappable>
  );
}

interface TodayCellProps {
  habit: Habit;
  isOn: boolean;
  isTicking: boolean;
  onPress: () => void;
}

function TodayCell({ habit, isOn: isDone, isTicking, onPress }: TodayCellProps) {
  // The box, its colours and `aria-checked` follow `isShownOn`, not the `isOn` prop, and a tap
  // goes through `press`. Using the prop or `onPress` directly would bypass the hook.
  const { isShownOn: isOn, press } = useInstantTick(isDone, onPress);
  const tint = tintOf(habit);
  const ink = useTintInk()(tint);
  return (
    <Tappable
      role="checkbox"
      label={`${habit.title}, ${isBad(habit) ? 'resisted today' : 'today'}`}
      aria-checked={isOn}
      busy={isTicking}
      className="items-center justify-center bg-indigo-500/10 active:opacity-60"
      style={{ width: DAY_WIDTH }}
      onPress={press}
    >
      <View
        className="items-center justify-center rounded-[9px] border"
        style={{
          width: BOX,
          height: BOX,
          borderColor: isOn ? tint : withAlpha(tints.slate, '99'),
          backgroundColor: isOn ? withAlpha(tint, '38') : undefined,
        }}
      >
        {isOn ? (
          <Icon name="check" size={16} color={ink} />
        ) : (
          <View
            className="size-2 rounded-full border"
            style={{ borderColor: withAlpha(tints.slate, '99') }}
          />
        )}
      </View>
    </Tappable>
  );
}
