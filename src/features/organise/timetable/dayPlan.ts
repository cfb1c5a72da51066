import type { TimeBlock } from '../../../api/shapes/organisers';
import { twoDigits } from '../../../core/duration';
import {
  byStart,
  DAY_MINUTES,
  isRunningAt,
  lengthOf,
  timeToMinutes,
  type BlockSpan,
  type Span,
  type Times,
} from '../../../organisers/timetable';
import { ALL_DAYS, findOverlap } from './blocks';

/** Shorter gaps aren't offered for a new block. In minutes. */
const MIN_SLOT = 15;

/** The free time between a day's blocks, which must be sorted by start. */
export function freeTimes(blocks: Span[]) {
  const gaps: Span[] = [];
  let free = 0;
  for (const { start, end } of [...blocks, { start: DAY_MINUTES, end: DAY_MINUTES }]) {
    if (start > free) gaps.push({ start: free, end: start });
    free = Math.max(free, end);
  }
  return {
    minutes: gaps.reduce((sum, { start, end }) => sum + end - start, 0),
    slots: gaps.filter(({ start, end }) => end - start >= MIN_SLOT),
  };
}

/** "0h 45m", "3h" */
export function dayTotal(minutes: number): string {
  const rest = minutes % 60;
  return `${Math.floor(minutes / 60)}h${rest ? ` ${rest}m` : ''}`;
}

/** "07:30"; the end of the day, 1440, is "00:00". */
export const timeAt = (minutes: number): string =>
  `${twoDigits(Math.floor(minutes / 60) % 24)}:${twoDigits(minutes % 60)}`;

/**
 * The times of a new block that begins at another time than proposed: it keeps its length, but ends where the next
 * block begins.
 */
export function startedAt(
  startTime: string,
  proposed: Times & Pick<TimeBlock, 'days'>,
  blocks: TimeBlock[],
): Times {
  const moved = { startTime, endTime: timeAt(timeToMinutes(startTime) + lengthOf(proposed)) };
  const overlapOf = (times: Times) =>
    findOverlap({ ...times, days: proposed.days }, byStart(blocks));
  const next = overlapOf(moved);
  const shortened = next && { startTime, endTime: next.startTime };
  // If the block begins within the other one, neither is free.
  return shortened && lengthOf(shortened) > 0 && !overlapOf(shortened) ? shortened : moved;
}

/** The times proposed for a new block in a free slot: an hour at most. */
export const proposedTimes = ({ start, end }: Span) => ({
  startTime: timeAt(start),
  endTime: timeAt(Math.min(end, start + 60)),
});

/** The first hour from six o'clock on that is free on every day, if there is one. */
export const freeHour = (blocks: TimeBlock[]) =>
  Array.from({ length: 24 }, (_, later) => {
    const hour = (6 + later) % 24;
    return proposedTimes({ start: 60 * hour, end: DAY_MINUTES });
  }).find((times) => !findOverlap({ ...times, days: ALL_DAYS }, blocks));

/** The block that is running, and the next one. */
export const aroundNow = (blocks: BlockSpan[], now: number) => ({
  running: blocks.find((span) => isRunningAt(now, span)),
  next: blocks.find(({ start }) => start > now),
});
