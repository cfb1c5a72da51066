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
 * When a timer stops counting: at the end of its block, and never after more than the block's length,
 * even if the block is changed meanwhile. If a phone with a slow clock starts a timer after the block
 * is over, only the length limits it.
 */
export function timerEnd(timer: Timer, block: Times, blockEnd: number): number {
  const startedAt = Date.parse(timer.lastStartTime ?? '');
  const latestEnd = startedAt + 1000 * (60 * lengthOf(block) - (timer.actualDuration || 0));
  return startedAt >= blockEnd ? latestEnd : Math.min(blockEnd, latestEnd || blockEnd);
}

/** When a block that began on a day ends, even if its weekdays have changed since. */
const blockEndOn = (day: string, block: Times): number =>
  parseYMD(day).setMinutes(timeToMinutes(block.startTime) + lengthOf(block));

/**
 * The seconds that a block was timed on a day, without a timer that still runs. If nobody stops a timer, the app ends
 * it later, and the service may count all the time until then: at most the block's length counts.
 */
export function secondsDone(log: TimeBlockLog | undefined, block: Times): number {
  const seconds = log?.actualDuration || 0;
  return log?.status === 'completed' ? Math.min(seconds, 60 * lengthOf(block)) : seconds;
}

/** The seconds that a block was timed on a day. `now`: by the service's clock. */
export function timedSeconds(log: TimeBlockLog | undefined, block: Times, now: number): number {
  const done = secondsDone(log, block);
  if (log?.status !== 'in_progress' || !log.lastStartTime) return done;
  const end = timerEnd(log, block, blockEndOn(log.date, block));
  const running = Math.floor((Math.min(now, end) - Date.parse(log.lastStartTime)) / 1000);
  return done + Math.max(0, running || 0);
}

/** A running timer and its block. */
export interface RunningTimer {
  block: TimeBlock;
  log: TimeBlockLog;
}

/** The running timers of all days. */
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

/**
 * Blocks that are no longer on today's list but whose timers still run: their times or weekdays were
 * changed.
 */
export function unlistedRunningBlocks(
  timers: RunningTimer[],
  listed: BlockSpan[],
  today: string,
): BlockSpan[] {
  const spansFrom = (day: string, midnight: number) =>
    timers.filter(({ log }) => log.date === day).map(({ block }) => spanOf(block, midnight));
  const isListed = ({ block, start }: BlockSpan) =>
    listed.some((span) => span.block._id === block._id && span.start === start);
  return [...spansFrom(addDays(today, -1), -DAY_MINUTES), ...spansFrom(today, 0)].filter(
    (span) => !isListed(span),
  );
}

/** Over by either clock: the phone's, by which the block is shown, or the service's, by which it is timed. */
export function isTimerOver(
  { block, log }: RunningTimer,
  now: number,
  serviceNow: number,
): boolean {
  const blockEnd = blockEndOn(log.date, block);
  return now >= blockEnd || serviceNow >= timerEnd(log, block, blockEnd);
}
