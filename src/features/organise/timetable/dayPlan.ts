import type { TimeBlock } from '../../../api/shapes/organisers';
import { twoDigits } from '../../../core/duration';
import {
  DAY_MINUTES,
  isRunningAt,
  spansOn,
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

/** The times proposed for a new block in a free slot: an hour at most. */
export const proposedTimes = ({ start, end }: Span) => ({
  startTime: timeAt(start),
  endTime: timeAt(Math.min(end, start + 60)),
});

const MORNING = 6 * 60;

/**
 * The times proposed for a new block: an hour, if possible from six o'clock on, or else less. They are free on every
 * day that has free time at all, or at least on one; the usual ones if the whole week is taken.
 */
export function freeHour(blocks: TimeBlock[]) {
  const week = ALL_DAYS.map((day) => spansOn(blocks, day));
  const open = week.filter((spans) => freeTimes(spans).slots.length > 0);
  const common = freeTimes(open.flat().sort((a, b) => a.start - b.start)).slots;
  const slots = common.length ? common : open.flatMap((spans) => freeTimes(spans).slots);
  const fromMorning = slots.map(({ start, end }) => ({ start: Math.max(start, MORNING), end }));
  const atLeast = (minutes: number) =>
    [...fromMorning, ...slots].find(({ start, end }) => end - start >= minutes);
  return proposedTimes(atLeast(60) ?? atLeast(MIN_SLOT) ?? { start: MORNING, end: DAY_MINUTES });
}

/** The days on which a new block fits in, or all if there is none. */
export function daysFor(times: Times, blocks: TimeBlock[]) {
  const free = ALL_DAYS.filter((day) => !findOverlap({ ...times, days: [day] }, blocks));
  return free.length ? free : ALL_DAYS;
}

/** The block that is running, and the next one. */
export const aroundNow = (blocks: BlockSpan[], now: number) => ({
  running: blocks.find((span) => isRunningAt(now, span)),
  next: blocks.find(({ start }) => start > now),
});
