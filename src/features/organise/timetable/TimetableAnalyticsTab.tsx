/*
 * Turns the blocks and their logs into thirty-day figures, a chart by weekday and one row per
 * block. All numbers come from a single analyse call, and the chosen mode decides whether they
 * speak of completion or of tracked time. Its valueOf gives a block's percentage for the
 * best-block figure and for the rows alike, so both agree. A null percentage means there is
 * nothing to judge and is kept apart from a real zero in the texts.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { daysUpTo, localDateKey } from '../../../core/dates';
import { useNow } from '../../../core/useNow';
import { Bar } from '../../../ui/Bar';
import { ChartBars } from '../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../ui/chart/ChartFrame';
import { FigureRow } from '../../../ui/FigureRow';
import { Flame } from '../../../ui/icons';
import { Segments } from '../../../ui/Segments';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import { categoryOf, colorOf, STATE_COLORS } from './blocks';
import { analyse, type BlockStats, type StatsMode } from './blockStats';

/**
 * The values must match StatsMode, since a choice goes straight into the mode state; as const
 * keeps them as literals instead of plain strings.
 */
const MODES = [
  { value: 'completion', label: 'Task Completion', tint: STATE_COLORS.now },
  { value: 'time', label: 'Time Tracked', tint: STATE_COLORS.running },
] as const;
/**
 * The texts "30-day rate", "best in 30d" and "Last 30 Days" are written out by hand, so change
 * them along with this number.
 */
const DAYS = 30;
/**
 * Height of a full bar, shared by the frame and the bar parts so that 100% fills the chart
 * exactly.
 */
const BAR_HEIGHT = 60;

/** "3h 5m" */
const hoursText = (minutes: number) => `${Math.floor(minutes / 60)}h ${minutes % 60}m`;

/**
 * Zero must stay visible as "0%"; a dash stands for no data. A plain truthiness test would mix up
 * the two.
 */
const shareText = (percent: number | null) => (percent === null ? '–' : `${percent}%`);

/**
 * Picks a bar's colour from its percentage. The bounds are inclusive and tested from the top down,
 * so 80 is in the top band, 79 and 50 in the middle one and 49 in the lowest. Only the middle
 * colour depends on the mode.
 */
function bandOf(value: number, mode: StatsMode) {
  if (value >= 80) return STATE_COLORS.done;
  if (value >= 50) return mode === 'time' ? STATE_COLORS.running : STATE_COLORS.now;
  return STATE_COLORS.partly;
}

interface TimetableAnalyticsTabProps {
  blocks: TimeBlock[];
  logs: TimeBlockLog[];
}

/** How well the timetable was kept in the last thirty days. */
export function TimetableAnalyticsTab({ blocks, logs }: TimetableAnalyticsTabProps) {
  'use memo';
  const [mode, setMode] = useState<StatsMode>('completion');
  const now = useNow();
  // Rebuilt from the current time, so the window moves on when the local date changes.
  const days = daysUpTo(localDateKey(new Date(now)), DAYS);
  // Everything below reads from this one result, so switching the mode changes the figures, chart
  // and rows together.
  const stats = analyse(blocks, logs, days, mode, now);
  // A topStreak of 0 is shown as "0d" once summary.total is above zero; with both at zero the
  // figure is null instead.
  const { summary, perBlock, perWeekday, topStreak, valueOf } = stats;
  const { surface2 } = useThemeColors();
  // Takes the first block that has a value, so it is the best one only as long as analyse returns
  // perBlock with the best first. Blocks without a value are passed over.
  const best = perBlock.find((each) => valueOf(each) !== null);
  // Shared by both modes, which add their own tint. Without a best block the value is null and the
  // note says so.
  const bestBlock = {
    label: 'Best block',
    value: best ? shareText(valueOf(best)) : null,
    note: best?.block.title ?? 'No data',
  };
  // Selects the set of three figures, the chart's caption and the detail line in each row.
  const isTime = mode === 'time';
  // Each bar is a pale remainder and a coloured part that add up to BAR_HEIGHT, so all columns are
  // equally tall. The label keeps the uncapped share.
  const bars = perWeekday.map(({ id, short, value }) => {
    // A value of 75 gives 45 of the 60 units and leaves 15 pale. The cap stops a share above 100
    // from making the remainder negative, and null draws as an empty bar.
    const height = (Math.min(100, value ?? 0) / 100) * BAR_HEIGHT;
    return {
      key: id,
      screenReaderLabel: `${short} ${shareText(value)}`,
      value: shareText(value),
      parts: [
        { color: surface2, height: BAR_HEIGHT - height },
        { color: bandOf(value ?? 0, mode), height },
      ],
    };
  });
  return (
    <>
      <Segments label="Measured by" options={MODES} value={mode} onChange={setMode} />
      <FigureRow
        figures={
          isTime
            ? [
                {
                  label: 'Time studied',
                  value: hoursText(summary.actualMins),
                  note: `of ${Math.floor(summary.scheduledMins / 60)}h sched.`,
                  tint: STATE_COLORS.running,
                },
                { ...bestBlock, tint: STATE_COLORS.now },
                {
                  label: 'Time rate',
                  value: summary.timePct === null ? null : `${summary.timePct}%`,
                  note: 'actual vs scheduled',
                  tint: STATE_COLORS.done,
                },
              ]
            : [
                {
                  label: '30-day rate',
                  value: summary.pct === null ? null : `${summary.pct}%`,
                  note: summary.total ? `${summary.done}/${summary.total}` : 'No data',
                  tint: STATE_COLORS.now,
                },
                { ...bestBlock, tint: STATE_COLORS.done },
                {
                  label: 'Top streak',
                  value: topStreak || summary.total ? `${topStreak}d` : null,
                  note: 'best in 30d',
                  tint: STATE_COLORS.running,
                },
              ]
        }
      />
      {perBlock.length > 0 && (
        <Text className="text-center text-xs/5 text-secondary">
          Past days are judged by your timetable as it is now. A block that you can still do
          isn&apos;t counted as missed.
        </Text>
      )}
      <SurfaceCard level="sm" className="gap-3 p-3.5">
        <Caption text={isTime ? 'Time Studied by Day of Week' : 'Completion by Day of Week'} />
        <ChartFrame height={BAR_HEIGHT} labels={perWeekday.map(({ short }) => short)}>
          <ChartBars bars={bars} />
        </ChartFrame>
      </SurfaceCard>
      <SurfaceCard level="sm" className="gap-3 p-3.5">
        <Caption text="Per Block (Last 30 Days)" />
        {perBlock.length === 0 && (
          <Text className="text-center text-sm/6 text-secondary">
            No data yet — start completing your daily blocks!
          </Text>
        )}
        {perBlock.map((each, at) => (
          <BlockRow
            key={each.block._id}
            stats={each}
            value={valueOf(each)}
            isTime={isTime}
            isFirst={at === 0}
          />
        ))}
      </SurfaceCard>
    </>
  );
}

/**
 * Marked as a header so that screen readers can move from card to card.
 */
const Caption = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" className="text-xs/5 font-bold text-secondary uppercase">
    {text}
  </Text>
);

/**
 * What one row needs; the percentage is passed in ready for the chosen mode, so the row doesn't
 * need to know how it was chosen.
 */
interface BlockRowProps {
  stats: BlockStats;
  /**
   * Null shows as a dash over an empty bar.
   */
  value: number | null;
  isTime: boolean;
  /**
   * The first row goes without the dividing line and the space above it.
   */
  isFirst: boolean;
}

/**
 * Draws a block's name, share and bar, then a detail line that depends on the mode: minutes
 * studied and scheduled, or days done with streaks. The bar is capped at 100 while the text shows
 * the full share. A running streak appears from one day, the best streak from two, as a best of
 * one day would say little.
 */
function BlockRow({ stats, value, isTime, isFirst }: BlockRowProps) {
  const inkOf = useTintInk();
  const { block, done, total, streak, maxStreak, actualMins, scheduledMins } = stats;
  // The bar uses the block's colour as it is, whereas the text passes it through inkOf first.
  const color = colorOf(block);
  const grey = 'text-xs/5 text-secondary';
  return (
    <View className={`gap-1.5 ${isFirst ? '' : 'border-t border-border pt-3'}`}>
      <View className="flex-row items-center gap-2">
        <Text aria-hidden className="text-base/6">
          {categoryOf(block).emoji}
        </Text>
        <Text numberOfLines={1} className="flex-1 text-sm/6 font-semibold text-text-strong">
          {block.title}
        </Text>
        <Text className="text-sm/6 font-bold" style={{ color: inkOf(color) }}>
          {shareText(value)}
        </Text>
      </View>
      <Bar aria-hidden percent={Math.min(100, value ?? 0)} height={5} color={color} />
      {isTime ? (
        <View className="flex-row flex-wrap gap-x-3">
          <Text className={grey}>{`${hoursText(actualMins)} studied`}</Text>
          <Text className={grey}>{`of ${hoursText(scheduledMins)} scheduled`}</Text>
        </View>
      ) : (
        <View className="flex-row flex-wrap items-center gap-x-3">
          <Text className={grey}>{total ? `${done}/${total} days` : 'No day yet'}</Text>
          {streak > 0 && (
            <View className="flex-row items-center gap-1">
              <Flame size={11} color={inkOf(tints.amber)} />
              <Text className="text-xs/5 font-semibold" style={{ color: inkOf(tints.amber) }}>
                {`${streak}d streak`}
              </Text>
            </View>
          )}
          {maxStreak > 1 && <Text className={grey}>{`Best: ${maxStreak}d`}</Text>}
        </View>
      )}
    </View>
  );
}
