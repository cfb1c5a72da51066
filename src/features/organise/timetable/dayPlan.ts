import { two } from '../../../core/duration';
import { DAY_MINUTES, isRunningAt, type BlockSpan, type Span } from '../../../organisers/timetable';

/** Shorter ones aren't offered. */
const LEAST_FREE = 15;

/** What a day's blocks, the earliest first, leave free. */
export function freeTimes(blocks: Span[]) {
  const gaps: Span[] = [];
  let free = 0;
  for (const { start, end } of [...blocks, { start: DAY_MINUTES, end: DAY_MINUTES }]) {
    if (start > free) gaps.push({ start: free, end: start });
    free = Math.max(free, end);
  }
  return {
    minutes: gaps.reduce((sum, { start, end }) => sum + end - start, 0),
    slots: gaps.filter(({ start, end }) => end - start >= LEAST_FREE),
  };
}

/** "0h 45m", "3h" */
export function dayTotal(minutes: number): string {
  const rest = minutes % 60;
  return `${Math.floor(minutes / 60)}h${rest ? ` ${rest}m` : ''}`;
}

/** 1440, the end of the day, is 00:00. */
export const timeAt = (minutes: number): string =>
  `${two(Math.floor(minutes / 60) % 24)}:${two(minutes % 60)}`;

/** Of the times that a free slot proposes, an hour at most. */
export const proposedTimes = ({ start, end }: Span) => ({
  startTime: timeAt(start),
  endTime: timeAt(Math.min(end, start + 60)),
});

/** What runs at a moment, and what comes next. */
export const aroundNow = (blocks: BlockSpan[], now: number) => ({
  running: blocks.find((span) => isRunningAt(now, span)),
  next: blocks.find(({ start }) => start > now),
});
