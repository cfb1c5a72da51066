import type { TimeBlock } from '../../api/shapes/organisers';
import { two } from '../../core/duration';
import { timeToMinutes } from '../../organisers/timetable';
import { lengthOf } from './blocks';

export const DAY_MINUTES = 1440;
/** Shorter ones aren't offered. */
const LEAST_FREE = 15;

export interface FreeSlot {
  start: number;
  end: number;
}

/** A block on the day's scale. One that lasts into the night ends beyond it. */
export function spanOf(block: TimeBlock): FreeSlot {
  const start = timeToMinutes(block.startTime);
  return { start, end: start + lengthOf(block) };
}

/** What the blocks of a day, the earliest first, leave free. */
export function freeSlots(blocks: TimeBlock[]): FreeSlot[] {
  const slots: FreeSlot[] = [];
  let free = 0;
  for (const { start, end } of blocks.map(spanOf)) {
    if (start > free) slots.push({ start: free, end: start });
    free = Math.max(free, end);
  }
  if (free < DAY_MINUTES) slots.push({ start: free, end: DAY_MINUTES });
  return slots.filter(({ start, end }) => end - start >= LEAST_FREE);
}

export const scheduledMinutes = (blocks: TimeBlock[]): number =>
  blocks.reduce((sum, block) => sum + lengthOf(block), 0);

/** "0h 45m", "3h" */
export function dayTotal(minutes: number): string {
  const rest = minutes % 60;
  return `${Math.floor(minutes / 60)}h${rest ? ` ${rest}m` : ''}`;
}

/** 1440, the end of the day, is 00:00. */
export const timeAt = (minutes: number): string =>
  `${two(Math.floor(minutes / 60) % 24)}:${two(minutes % 60)}`;

/** Of the times that a free slot proposes, an hour at most. */
export const proposedTimes = ({ start, end }: FreeSlot) => ({
  startTime: timeAt(start),
  endTime: timeAt(Math.min(end, start + 60)),
});

/** What runs at a moment, and what comes next. */
export function aroundNow(blocks: TimeBlock[], now: number) {
  const isRunning = (block: TimeBlock) => {
    const { start, end } = spanOf(block);
    return start <= now && now < end;
  };
  return {
    running: blocks.find(isRunning),
    next: blocks.find(({ startTime }) => timeToMinutes(startTime) > now),
  };
}
