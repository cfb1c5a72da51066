/*
 * Draws one day as a column of 24 equal hours, with free slots and time blocks laid over it.
 * Positions come from one scale: minutes after midnight times `MINUTE_HEIGHT` give pixels from the
 * top. Later siblings lie over earlier ones, so the order is hour lines, current time, free slots,
 * blocks. Pressing a free slot hands proposed times to `onCreateAt`, and pressing a block hands
 * the block to `onEdit`; the grid itself holds no state.
 */
import { Text, View } from 'react-native';
import type { TimeBlock } from '../../../api/shapes/organisers';
import {
  DAY_MINUTES,
  formatTime12,
  isRunningAt,
  type BlockSpan,
  type Span,
} from '../../../organisers/timetable';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors, useTintInk, withAlpha } from '../../../ui/theme';
import {
  categoryOf,
  colorOf,
  formatBlockDuration,
  STATE_COLORS,
  timesText,
  durationLabel,
} from './blocks';
import { proposedTimes, timeAt } from './dayPlan';
import type { Prefill } from './TimeBlockEditor';

const HOUR_HEIGHT = 64;
/**
 * 64 / 60, or about 1.07 pixels a minute: half an hour is 32 pixels high, the whole day 1536.
 */
export const MINUTE_HEIGHT = HOUR_HEIGHT / 60;
const LABELS_WIDTH = 56;
/**
 * Shared by the labels and the lines, which therefore stay level with each other.
 */
const HOURS = Array.from({ length: 24 }, (_, hour) => hour);

interface DayGridProps {
  /** The earliest first. */
  blocks: BlockSpan[];
  /**
   * Unlike a block, a slot isn't cut to the day here, and its start serves as its key: no two may
   * start at the same minute.
   */
  slots: Span[];
  /** In minutes after midnight; null on another day than today. */
  now: number | null;
  onCreateAt: (times: Required<Prefill>) => void;
  onEdit: (block: TimeBlock) => void;
}

/**
 * A block's key has its start besides the id, so that two spans of one block on the same day stay
 * apart.
 */
export const DayGrid = ({ blocks, slots, now, onCreateAt, onEdit }: DayGridProps) => (
  <View className="flex-row" style={{ height: 24 * HOUR_HEIGHT }}>
    <View aria-hidden style={{ width: LABELS_WIDTH }}>
      {HOURS.map((hour) => {
        // Compared with null, because 0 is a valid time: midnight. At 605 minutes, the label of
        // hour 10 is red.
        const isCurrent = now !== null && Math.floor(now / 60) === hour;
        // `hour % 12 || 12` turns 0 into 12 AM and 12 into 12 PM.
        return (
          <Text
            key={hour}
            maxFontSizeMultiplier={1}
            className={`absolute right-2 text-[11px]/4 font-semibold ${isCurrent ? 'text-red-600 dark:text-red-400' : 'text-secondary'}`}
            style={{ top: hour * HOUR_HEIGHT + 4 }}
          >
            {`${hour % 12 || 12} ${hour < 12 ? 'AM' : 'PM'}`}
          </Text>
        );
      })}
    </View>
    <View className="flex-1">
      <HourLines />
      {/* Behind the boxes: the line would strike out their texts. */}
      {now !== null && (
        <View
          aria-hidden
          className="absolute inset-x-0 h-0 justify-center"
          style={{ top: now * MINUTE_HEIGHT, pointerEvents: 'none' }}
        >
          <View className="h-[1.5px] bg-red-500/75" />
          <View className="absolute -left-1.5 size-3 rounded-full bg-red-500" />
        </View>
      )}
      {slots.map((slot) => (
        <FreeSlotBox key={slot.start} slot={slot} onCreateAt={onCreateAt} />
      ))}
      {blocks.map((span) => (
        <BlockBox key={`${span.block._id} ${span.start}`} span={span} now={now} onEdit={onEdit} />
      ))}
    </View>
  </View>
);

/** Drawn once: the lines never change. */
function HourLines() {
  'use memo';
  // The lines at 0, 6, 12 and 18 o'clock are stronger, and the even hours are shaded.
  return HOURS.map((hour) => (
    <View
      key={hour}
      className={`absolute inset-x-0 border-t ${hour % 6 === 0 ? 'border-neutral-400/60' : 'border-border'} ${hour % 2 === 0 ? 'bg-surface2/40' : ''}`}
      style={{ top: hour * HOUR_HEIGHT, height: HOUR_HEIGHT }}
    />
  ));
}

interface FreeSlotBoxProps {
  slot: Span;
  onCreateAt: DayGridProps['onCreateAt'];
}

/**
 * What is written in the box depends on its height. 30 minutes are 32 pixels and have room for the
 * plus alone; 45 minutes are 48 and add the duration; an hour is 64 and adds the times.
 */
function FreeSlotBox({ slot, onCreateAt }: FreeSlotBoxProps) {
  const { muted } = useThemeColors();
  const length = (slot.end - slot.start) * MINUTE_HEIGHT;
  const duration = formatBlockDuration(slot.end - slot.start);
  // Also part of the accessibility label, so a screen reader gets the times of a slot too short to
  // show them.
  const times = `${formatTime12(timeAt(slot.start))} – ${formatTime12(timeAt(slot.end))}`;
  // One pixel is left free above and below, to part adjoining boxes. The least height of 14 keeps
  // a short slot visible: 10 minutes would otherwise give less than 9 pixels.
  return (
    <Tappable
      label={`Free · ${duration}, ${times}`}
      className="absolute inset-x-2 items-center justify-center rounded-xl border border-dashed border-neutral-400 active:opacity-60 dark:border-neutral-600"
      style={{ top: slot.start * MINUTE_HEIGHT + 1, height: Math.max(14, length - 2) }}
      onPress={() => onCreateAt(proposedTimes(slot))}
    >
      {/* Hides the grid's lines behind the text. */}
      <View className={`items-center rounded-md px-1.5 ${length >= 40 ? 'bg-surface1' : ''}`}>
        <View className="flex-row items-center gap-1.5">
          <Icon name="plus" size={12} color={muted} />
          {length >= 40 && (
            <Text maxFontSizeMultiplier={1.1} className="text-xs/4 font-semibold text-secondary">
              {`Free · ${duration}`}
            </Text>
          )}
        </View>
        {length >= 56 && (
          <Text maxFontSizeMultiplier={1.1} className="text-[11px]/4 text-secondary">
            {times}
          </Text>
        )}
      </View>
    </Tappable>
  );
}

interface BlockBoxProps {
  span: BlockSpan;
  /**
   * Null makes the block neither running nor past, so it is drawn in its full colour.
   */
  now: number | null;
  onEdit: (block: TimeBlock) => void;
}

function BlockBox({ span, now, onEdit }: BlockBoxProps) {
  const inkOf = useTintInk();
  const { block, end } = span;
  const color = colorOf(block);
  // A block that lasts over midnight is drawn on both days, cut off at midnight.
  const top = Math.max(0, span.start);
  // A block from 23:00 to 1:00 starts at 1380 and ends at 1500: cut at 1440, it is 64 pixels high.
  // On the next day it runs from -60 to 60, and the part from 0 on is again 64 high.
  const length = (Math.min(end, DAY_MINUTES) - top) * MINUTE_HEIGHT;
  // Gets the whole span, not the part cut off at midnight.
  const isRunning = now !== null && isRunningAt(now, span);
  // The end is exclusive: a block that ends at 600 is past at 600.
  const isPast = now !== null && now >= end;
  // Taken from the block, not from the part drawn on this day.
  const times = `${timesText(block)} · ${durationLabel(block)}`;
  // Only the colour of a past block fades, so that its texts stay readable.
  const [border, fill] = isPast ? ['33', '0f'] : ['66', '26'];
  // The opaque outer box hides the lines behind it, which the translucent colour of the inner one
  // would let through. Texts appear by `length`, not by the least height of 22: the emoji from 32
  // pixels, the times from 42, the remaining minutes from 56. While the block runs, a darker fill
  // grows from its top, a pixel scale of the minutes passed on this day. The remaining minutes
  // count to the real end, even beyond midnight.
  return (
    <Tappable
      label={`${block.title}, ${times}`}
      accessibilityHint="Edit block"
      className="absolute inset-x-2 overflow-hidden rounded-xl bg-surface1 active:opacity-60"
      style={{ top: top * MINUTE_HEIGHT + 1, height: Math.max(22, length - 2) }}
      onPress={() => onEdit(block)}
    >
      <View
        className="flex-1 overflow-hidden rounded-xl border"
        style={{ borderColor: withAlpha(color, border), backgroundColor: withAlpha(color, fill) }}
      >
        {isRunning && (
          <View
            className="absolute inset-x-0 top-0"
            style={{
              height: Math.min(length, (now - top) * MINUTE_HEIGHT),
              backgroundColor: withAlpha(color, '33'),
            }}
          />
        )}
        <View
          className="absolute inset-y-0 left-0 w-[3px]"
          style={{ backgroundColor: isPast ? withAlpha(color, '66') : color }}
        />
        <View className="flex-row items-center gap-1.5 pt-0.5 pr-2 pl-2.5">
          {length >= 32 && (
            <Text aria-hidden allowFontScaling={false} className="text-sm/5">
              {categoryOf(block).emoji}
            </Text>
          )}
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1}
            className={`shrink font-bold ${isPast ? 'text-secondary' : 'text-text-strong'} ${length >= 40 ? 'text-sm/5' : 'text-[11px]/4'}`}
          >
            {block.title}
          </Text>
          {isRunning && (
            <Text
              maxFontSizeMultiplier={1}
              className="rounded px-1 text-[10px]/4 font-bold"
              style={{ color: inkOf(color), backgroundColor: withAlpha(color, '33') }}
            >
              NOW
            </Text>
          )}
        </View>
        {length >= 42 && (
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1}
            className="px-2.5 text-[11px]/4 text-secondary"
            style={!isPast && { color: inkOf(color) }}
          >
            {times}
          </Text>
        )}
        {isRunning && length >= 56 && (
          <Text
            maxFontSizeMultiplier={1}
            className="px-2.5 text-[11px]/4 font-semibold"
            style={{ color: inkOf(STATE_COLORS.running) }}
          >
            {`${end - now}m remaining`}
          </Text>
        )}
      </View>
    </Tappable>
  );
}
