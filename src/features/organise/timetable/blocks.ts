import type { TimeBlock } from '../../../api/shapes/organisers';
import { weekdayName } from '../../../core/dates';
import { shortDuration } from '../../../core/duration';
import { listOf, recordsOf } from '../../../core/fields';
import {
  DAY_MINUTES,
  formatTime12,
  lengthOf,
  timeToMinutes,
  type WeekDay,
} from '../../../organisers/timetable';
import { tints } from '../../../ui/theme';

export const BLOCK_COLORS: { id: TimeBlock['color']; color: string }[] = [
  { id: 'blue', color: tints.blue },
  { id: 'emerald', color: tints.emerald },
  { id: 'red', color: '#ef4444' },
  { id: 'orange', color: '#f97316' },
  { id: 'purple', color: tints.violet },
  { id: 'pink', color: '#ec4899' },
  { id: 'yellow', color: '#eab308' },
  { id: 'cyan', color: '#06b6d4' },
  { id: 'indigo', color: tints.indigo },
  { id: 'rose', color: tints.rose },
];

export const BLOCK_CATEGORIES: { id: TimeBlock['category']; label: string; emoji: string }[] = [
  { id: 'health', label: 'Health & Fitness', emoji: '💪' },
  { id: 'study', label: 'Study', emoji: '📚' },
  { id: 'work', label: 'Work', emoji: '💼' },
  { id: 'meal', label: 'Meal', emoji: '🍽️' },
  { id: 'personal', label: 'Personal', emoji: '🧘' },
  { id: 'sleep', label: 'Sleep', emoji: '😴' },
  { id: 'other', label: 'Other', emoji: '📌' },
];

export const colorOf = (block: Pick<TimeBlock, 'color'>): string =>
  (BLOCK_COLORS.find(({ id }) => id === block.color) ?? BLOCK_COLORS[0]!).color;

export const categoryOf = (block: Pick<TimeBlock, 'category'>) =>
  BLOCK_CATEGORIES.find(({ id }) => id === block.category) ?? BLOCK_CATEGORIES.at(-1)!;

/** The colours that mark states. */
export const STATE_COLORS = {
  now: tints.blue,
  done: tints.emerald,
  running: '#f97316',
  partly: '#eab308',
  missed: '#ef4444',
};

export const ALL_DAYS: WeekDay[] = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];
/** The names are getters: looking up the phone's language here would slow down the opening of the screen. */
export const WEEK_DAYS = ALL_DAYS.map((id, index) => {
  const dow = (index + 1) % 7;
  return {
    id,
    get short() {
      return weekdayName(dow);
    },
    get long() {
      return weekdayName(dow, 'longWeekday');
    },
  };
});

/** "1h 30m"; empty for no minutes. */
export const formatBlockDuration = (minutes: number): string =>
  minutes > 0 ? shortDuration(60 * minutes) : '';

type Times = Pick<TimeBlock, 'startTime' | 'endTime'>;

export const durationLabel = (block: Times): string => formatBlockDuration(lengthOf(block));

/** "9:00 AM – 10:00 AM" */
export const timesText = ({ startTime, endTime }: Times): string =>
  `${formatTime12(startTime)} – ${formatTime12(endTime)}`;

/** A block that ends at midnight doesn't. */
export const lastsIntoNextDay = (block: Times): boolean =>
  timeToMinutes(block.startTime) + lengthOf(block) > DAY_MINUTES;

/** For example: Overlaps with "Gym" (6:00 AM – 7:00 AM) */
export const overlapText = (words: string, block: TimeBlock): string =>
  `${words} "${block.title}" (${timesText(block)})`;

const WEEK_MINUTES = 7 * DAY_MINUTES;

/** The first other active block that is at the same time on any day of the week. */
export function findOverlap(
  block: Times & Pick<TimeBlock, 'days'>,
  blocks: TimeBlock[],
  ownId?: string,
): TimeBlock | undefined {
  const starts = startsOf(block);
  return recordsOf(blocks).find(
    (other) =>
      other.isActive &&
      other._id !== ownId &&
      startsOf(other).some((theirs) =>
        starts.some((ours) => {
          // Modulo a week, because a block on Sunday night can last into Monday.
          const after = (theirs - ours + WEEK_MINUTES) % WEEK_MINUTES;
          return after < lengthOf(block) || WEEK_MINUTES - after < lengthOf(other);
        }),
      ),
  );
}

/** When a block starts on each of its days, in minutes since the start of the week. */
const startsOf = ({ startTime, days }: Pick<TimeBlock, 'startTime' | 'days'>): number[] =>
  listOf(days).map(
    (day) => WEEK_DAYS.findIndex(({ id }) => id === day) * DAY_MINUTES + timeToMinutes(startTime),
  );
