/*
 * Shows a strip of recent days, each with a coloured mark, and a card with the blocks of the
 * chosen day. Marks and card both come from recordOf with the same blocks, logs and current time,
 * so a cell and its card can't disagree. The tab holds the range and the chosen day; the strip
 * reports taps upward and gets the shown day back as a prop. With no day chosen, the card follows
 * today.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { daysUpTo, formatYMD, localDateKey } from '../../../core/dates';
import { useNow } from '../../../core/useNow';
import { ChipRow } from '../../../ui/ChipRow';
import { Icon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { SidewaysScroll } from '../../../ui/swipe/SidewaysScroll';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { useScrollToChosen } from '../../../ui/useScrollToChosen';
import { BlockTile } from './BlockTile';
import { colorOf, STATE_COLORS, timesText } from './blocks';
import { recordOf, type DayMark } from './blockStats';

/**
 * Chip options whose value is the number of days handed to daysUpTo.
 */
const RANGES = [7, 14, 30].map((value) => ({ value, label: `Last ${value} days` }));

/**
 * Colour and wording for each kind of day, used by the strip, the card and the legend. The Record
 * type makes a new DayMark fail to compile until it has an entry here. The legend lists the
 * entries in this order and uses their texts as keys, so the texts must differ.
 */
const MARKS: Record<DayMark, { color: string; text: string }> = {
  all: { color: STATE_COLORS.done, text: 'All done' },
  open: { color: STATE_COLORS.now, text: 'Still open' },
  some: { color: STATE_COLORS.partly, text: 'Partial' },
  none: { color: withAlpha(STATE_COLORS.missed, '99'), text: 'Missed' },
  free: { color: withAlpha(tints.slate, '80'), text: 'No blocks' },
};

interface TimetableHistoryTabProps {
  blocks: TimeBlock[];
  logs: TimeBlockLog[];
}

/**
 * Holds the two choices and derives the rest. The strip is keyed by the range, so a new range
 * mounts a fresh strip, which can scroll to its day again.
 */
export function TimetableHistoryTab({ blocks, logs }: TimetableHistoryTabProps) {
  // Must be one of the values in RANGES, or no chip would show as selected at the start.
  const [range, setRange] = useState(14);
  /** Null for today, also after midnight. */
  const [chosen, setChosen] = useState<string | null>(null);
  // One moment for all the recordOf calls of a render, so every day is judged against the same
  // time.
  const now = useNow();
  // A local date key, comparable as plain text with the keys in the strip.
  const today = localDateKey(new Date(now));
  // Tapping today stores null rather than its key. Storing the key would leave the card on
  // yesterday once the date changes.
  const shown = chosen ?? today;
  return (
    <>
      <ChipRow options={RANGES} value={range} tint={tints.blue} onChange={setRange} />
      <DayStrip
        key={range}
        days={daysUpTo(today, range)}
        today={today}
        chosen={shown}
        markOf={(day) => MARKS[recordOf(blocks, logs, day, now).mark]}
        onChoose={(day) => setChosen(day === today ? null : day)}
      />
      <DayCard day={shown} record={recordOf(blocks, logs, shown, now)} />
      <View className="flex-row flex-wrap justify-center gap-x-4">
        {Object.values(MARKS).map(({ color, text }) => (
          <View key={text} className="flex-row items-center gap-1.5">
            <View className="size-2 rounded-full" style={{ backgroundColor: color }} />
            <Text className="text-xs/5 text-secondary">{text}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

/**
 * The strip owns neither the choice nor the records; it asks markOf for each day and passes taps
 * to onChoose.
 */
interface DayStripProps {
  days: string[];
  today: string;
  /**
   * The day on the card, which may lie outside days after switching to a shorter range.
   */
  chosen: string;
  markOf: (day: string) => DayCellProps['mark'];
  onChoose: (day: string) => void;
}

/**
 * Lays out one cell per day and brings one of them into view. If the chosen day is 20 days back
 * and the range is 7, no cell is highlighted as chosen and the strip opens at today instead.
 */
function DayStrip({ days, today, chosen, markOf, onChoose }: DayStripProps) {
  // showChosen is attached as the layout handler of a single cell, the one to open at; line
  // carries the matching props for the scroller.
  const { line, showChosen } = useScrollToChosen();
  // The chosen day stays even if the range doesn't reach back to it.
  const opensAt = days.includes(chosen) ? chosen : today;
  return (
    <SidewaysScroll {...line}>
      <View className="flex-row gap-1.5">
        {days.map((day) => (
          <View key={day} onLayout={day === opensAt ? showChosen : undefined}>
            <DayCell
              day={day}
              isToday={day === today}
              isChosen={day === chosen}
              mark={markOf(day)}
              onPress={() => onChoose(day)}
            />
          </View>
        ))}
      </View>
    </SidewaysScroll>
  );
}

/**
 * The mark arrives already looked up, so a cell knows nothing of blocks or logs.
 */
interface DayCellProps {
  day: string;
  isToday: boolean;
  isChosen: boolean;
  mark: { color: string; text: string };
  onPress: () => void;
}

/**
 * Draws one day as a button. Being chosen outweighs being today: the chosen cell gets the stronger
 * border and fill, today a fainter pair, and other days keep the class colours. The mark's text
 * goes into the label, because the dot alone tells a screen reader nothing.
 */
function DayCell({ day, isToday, isChosen, mark, onPress }: DayCellProps) {
  const weekday = formatYMD(day, 'weekday');
  // Cuts the day out of a yyyy-mm-dd key and drops its leading zero, so "07" is shown as 7.
  const number = Number(day.slice(8));
  return (
    <Tappable
      label={`${weekday} ${number}: ${mark.text}`}
      selected={isChosen}
      className="w-12 items-center gap-1 rounded-xl border border-border bg-surface1 py-2 active:opacity-60"
      style={
        (isChosen || isToday) && {
          borderColor: withAlpha(tints.blue, isChosen ? 'ff' : '66'),
          backgroundColor: withAlpha(tints.blue, isChosen ? '29' : '0f'),
        }
      }
      onPress={onPress}
    >
      <Text
        maxFontSizeMultiplier={1.1}
        className="text-[10px]/4 font-bold text-secondary uppercase"
      >
        {weekday}
      </Text>
      <Text maxFontSizeMultiplier={1.2} className="text-base/5 font-bold text-text-strong">
        {number}
      </Text>
      <View className="size-2 rounded-full" style={{ backgroundColor: mark.color }} />
    </Tappable>
  );
}

/**
 * Shows one day's date, its result and its blocks. An open day leads with the words "Still open"
 * and gives the count below if something is done; other days lead with the count itself. With no
 * blocks scheduled, the result is left out and a sentence takes its place.
 */
function DayCard({ day, record }: { day: string; record: ReturnType<typeof recordOf> }) {
  const inkOf = useTintInk();
  const { scheduled, isDone, done, mark } = record;
  // The dot for a missed day uses a faded colour; the figure takes the full one, as it is text
  // that has to be read.
  const tint = mark === 'none' ? STATE_COLORS.missed : MARKS[mark].color;
  const isOpen = mark === 'open';
  // Two blocks done out of five reads "2/5".
  const figure = `${done}/${scheduled.length}`;
  return (
    <SurfaceCard level="sm" className="p-3.5">
      <View className="flex-row items-center gap-3">
        <View className="flex-1" accessible accessibilityLiveRegion="polite">
          <Text className="text-xs/5 font-bold text-secondary uppercase">
            {formatYMD(day, 'longWeekday')}
          </Text>
          <Text className="text-base/6 font-bold text-text-strong">
            {formatYMD(day, 'longMonth')}
          </Text>
        </View>
        {scheduled.length > 0 && (
          <View className="items-end">
            <Text className="text-lg/6 font-extrabold" style={{ color: inkOf(tint) }}>
              {isOpen ? MARKS.open.text : figure}
            </Text>
            {(!isOpen || done > 0) && (
              <Text className="text-xs/4 text-secondary">
                {isOpen ? `${figure} completed` : 'completed'}
              </Text>
            )}
          </View>
        )}
      </View>
      {scheduled.length === 0 && (
        <Text className="pt-3 text-center text-sm/6 text-secondary">
          No blocks scheduled for this day.
        </Text>
      )}
      {scheduled.map((block) => (
        <View
          key={block._id}
          accessible
          accessibilityLabel={`${block.title}, ${timesText(block)}, ${isDone(block) ? 'done' : 'not done'}`}
          className={`mt-2 flex-row items-center gap-2.5 border-t border-border pt-2 ${isDone(block) ? 'opacity-70' : ''}`}
        >
          <BlockTile block={block} size={32} />
          <View className="flex-1">
            <Text
              className={`text-sm/5 font-semibold ${isDone(block) ? 'text-secondary line-through' : 'text-text-strong'}`}
            >
              {block.title}
            </Text>
            <Text className="text-xs/5" style={{ color: inkOf(colorOf(block)) }}>
              {timesText(block)}
            </Text>
          </View>
          <Icon
            name={isDone(block) ? 'check-circle' : 'circle'}
            size={18}
            color={isDone(block) ? tints.emerald : tints.slate}
          />
        </View>
      ))}
    </SurfaceCard>
  );
}
