import type { TimeBlock, TimeBlockLog } from '../api/shapes/organisers';
import { addDays, parseYMD } from '../core/dates';
import { recordsOf } from '../core/fields';
import {
  DAY_MINUTES,
  lengthOf,
  logsOn,
  spanOf,
  timeToMinutes,
  type BlockSpan,
  type Times,
} from './timetable';

// A timer belongs to the day on which its block began, and ends with that block.

type Timer = Pick<TimeBlockLog, 'actualDuration' | 'lastStartTime'>;

/**
 * Until when a timer counts: to the end of its block, and never longer than that lasts, whatever is
 * changed meanwhile. A phone whose clock is behind may start one when the block is already over.
 */
export function timerEnd(timer: Timer, block: Times, blockEnd: number): number {
  const since = Date.parse(timer.lastStartTime ?? '');
  const longest = since + 1000 * (60 * lengthOf(block) - (timer.actualDuration || 0));
  return since >= blockEnd ? longest : Math.min(blockEnd, longest || blockEnd);
}

/** When a block ended that began on a day, whatever its weekdays are by now. */
const blockEndOn = (day: string, block: Times): number =>
  parseYMD(day).setMinutes(timeToMinutes(block.startTime) + lengthOf(block));

/** What is timed of a block on a day, in seconds. `now`: by the service's clock. */
export function timedSeconds(log: TimeBlockLog | undefined, block: Times, now: number): number {
  const done = log?.actualDuration || 0;
  if (log?.status !== 'in_progress' || !log.lastStartTime) return done;
  const end = timerEnd(log, block, blockEndOn(log.date, block));
  const running = Math.floor((Math.min(now, end) - Date.parse(log.lastStartTime)) / 1000);
  return done + Math.max(0, running || 0);
}

/** A timer that runs, with its block. */
export interface RunningTimer {
  block: TimeBlock;
  log: TimeBlockLog;
}

/** Of all days. */
export function runningTimers(
  blocks: TimeBlock[] | undefined,
  logs: TimeBlockLog[] | undefined,
): RunningTimer[] {
  const running = recordsOf(logs).filter(({ status }) => status === 'in_progress');
  return running.flatMap((log) => {
    const block = recordsOf(blocks).find(({ _id }) => _id === log.blockId);
    return block && logsOn(logs, log.date).get(log.blockId) === log ? [{ block, log }] : [];
  });
}

/** Blocks that no longer stand in a day's list, for as long as their timers run there. */
export function movedAway(timers: RunningTimer[], listed: BlockSpan[], today: string): BlockSpan[] {
  const own = (day: string, midnight: number) =>
    timers.filter(({ log }) => log.date === day).map(({ block }) => spanOf(block, midnight));
  const isListed = ({ block, start }: BlockSpan) =>
    listed.some((span) => span.block._id === block._id && span.start === start);
  return [...own(addDays(today, -1), -DAY_MINUTES), ...own(today, 0)].filter(
    (span) => !isListed(span),
  );
}

/** On the phone's clock, by which the block is shown, or on the service's, by which it is timed. */
export function isTimerOver(
  { block, log }: RunningTimer,
  now: number,
  serviceNow: number,
): boolean {
  const blockEnd = blockEndOn(log.date, block);
  return now >= blockEnd || serviceNow >= timerEnd(log, block, blockEnd);
}
