import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { listOf } from '../../../core/fields';
import { percentDone, percentOf } from '../../../core/percent';
import { secondsDone } from '../../../organisers/blockTimer';
import {
  blocksOn,
  existedOn,
  isOn,
  isStillOpen,
  lengthOf,
  logsOn,
  weekdayOf,
  type WeekDay,
} from '../../../organisers/timetable';
import { WEEK_DAYS } from './blocks';

/** `free`: a day without blocks. `open`: one of its blocks can still be done. */
export type DayMark = 'all' | 'open' | 'some' | 'none' | 'free';

/** The blocks of today's timetable that already existed on a day, and which of them were done. */
export function recordOf(blocks: TimeBlock[], logs: TimeBlockLog[], day: string, now: number) {
  const dayLogs = logsOn(logs, day);
  const scheduled = blocksOn(blocks, weekdayOf(day)).filter((block) =>
    existedOn(day, block, dayLogs),
  );
  const isDone = ({ _id }: TimeBlock) => dayLogs.get(_id)?.isCompleted === true;
  const left = scheduled.filter((block) => !isDone(block));
  const done = scheduled.length - left.length;
  function markOf(): DayMark {
    if (!scheduled.length) return 'free';
    if (!left.length) return 'all';
    if (left.some((block) => isStillOpen(day, block, now))) return 'open';
    return done ? 'some' : 'none';
  }
  return { scheduled, isDone, done, mark: markOf() };
}

export type StatsMode = 'completion' | 'time';

/** One block on one of its days. */
interface BlockDay {
  block: TimeBlock;
  weekday: WeekDay;
  isDone: boolean;
  isOpen: boolean;
  seconds: number;
}

/** A block that can still be done isn't a failure: it counts only once it is done. */
const isCounted = ({ isDone, isOpen }: BlockDay): boolean => isDone || !isOpen;

const sumOf = (blockDays: BlockDay[], valueOf: (blockDay: BlockDay) => number): number =>
  blockDays.reduce((sum, blockDay) => sum + valueOf(blockDay), 0);

const minutesOf = ({ block }: BlockDay): number => lengthOf(block);
const secondsOf = ({ seconds }: BlockDay): number => seconds;

/**
 * How much of the scheduled time was studied, in percent. Of the blocks that can still be done, only those count
 * that raise the share; without others, only those whose time was all used. Null while nothing counts.
 */
function timeShareOf(blockDays: BlockDay[]): number | null {
  const over = blockDays.filter(({ isOpen }) => !isOpen);
  let [minutes, seconds] = [sumOf(over, minutesOf), sumOf(over, secondsOf)];
  const usageOf = (blockDay: BlockDay) => blockDay.seconds / minutesOf(blockDay);
  const begun = blockDays.filter(({ isOpen, seconds: used }) => isOpen && used > 0);
  for (const blockDay of begun.sort((a, b) => usageOf(b) - usageOf(a))) {
    const isCounting = minutes ? usageOf(blockDay) > seconds / minutes : usageOf(blockDay) >= 60;
    if (!isCounting) break;
    minutes += minutesOf(blockDay);
    seconds += blockDay.seconds;
  }
  return minutes ? percentOf(Math.floor(seconds / 60), minutes) : null;
}

/** What was planned and what was done. The shares are null while nothing counts yet. */
function statsOf(blockDays: BlockDay[]) {
  const done = blockDays.filter(({ isDone }) => isDone).length;
  const total = blockDays.filter(isCounted).length;
  const begun = blockDays.filter(({ isOpen, seconds }) => !isOpen || seconds > 0);
  return {
    total,
    done,
    scheduledMins: sumOf(begun, minutesOf),
    actualMins: Math.floor(sumOf(begun, secondsOf) / 60),
    pct: total ? percentDone(done, total) : null,
    timePct: timeShareOf(blockDays),
  };
}

/** The current and the longest run of done days. */
function streaksOf(blockDays: BlockDay[]) {
  let [streak, maxStreak] = [0, 0];
  for (const { isDone } of blockDays.filter(isCounted)) {
    streak = isDone ? streak + 1 : 0;
    maxStreak = Math.max(maxStreak, streak);
  }
  return { streak, maxStreak };
}

/** Statistics of the blocks that exist now, each from its first day on. `days` has the earliest first. */
export function analyse(
  blocks: TimeBlock[],
  logs: TimeBlockLog[],
  days: string[],
  mode: StatsMode,
  now: number,
) {
  const byDay = days.map((day) => {
    const weekday = weekdayOf(day);
    const dayLogs = logsOn(logs, day);
    return blocks
      .filter((block) => listOf<string>(block.days).includes(weekday))
      .filter((block) => existedOn(day, block, dayLogs))
      .map((block): BlockDay => {
        const log = dayLogs.get(block._id);
        const seconds = secondsDone(log, block);
        const isDone = log?.isCompleted === true;
        return { block, weekday, isDone, isOpen: isStillOpen(day, block, now), seconds };
      });
  });
  const active = byDay.map((day) => day.filter(({ block, weekday }) => isOn(weekday, block)));
  const all = active.flat();

  const blockDays = byDay.flat();
  const perBlock = blocks.map((block) => {
    const own = blockDays.filter((blockDay) => blockDay.block === block);
    return { block, ...statsOf(own), ...streaksOf(own) };
  });
  const valueOf = (stats: { pct: number | null; timePct: number | null }) =>
    mode === 'time' ? stats.timePct : stats.pct;
  return {
    summary: statsOf(all),
    perBlock: perBlock.sort((a, b) => (valueOf(b) ?? -1) - (valueOf(a) ?? -1)),
    topStreak: Math.max(0, ...perBlock.map(({ maxStreak }) => maxStreak)),
    perWeekday: WEEK_DAYS.map(({ id, short }) => {
      const dates = active.filter((day) => day[0]?.weekday === id);
      return { id, short, value: valueOf(statsOf(dates.flat())) };
    }),
    valueOf,
  };
}
export type BlockStats = ReturnType<typeof analyse>['perBlock'][number];
