import type { TimeBlock, TimeBlockLog } from '../../../api/shapes/organisers';
import { listOf } from '../../../core/fields';
import { percentOf } from '../../../core/percent';
import {
  existedOn,
  isOn,
  lengthOf,
  logsOn,
  weekdayOf,
  type WeekDay,
} from '../../../organisers/timetable';
import { WEEK_DAYS } from './blocks';

export type StatsMode = 'completion' | 'time';

/** One block on one day on which it stands in the timetable. */
interface BlockDay {
  block: TimeBlock;
  weekday: WeekDay;
  isDone: boolean;
  seconds: number;
}

/** What was planned and what became of it. */
function statsOf(blockDays: BlockDay[], actualMins: number) {
  const done = blockDays.filter(({ isDone }) => isDone).length;
  const scheduledMins = blockDays.reduce((sum, { block }) => sum + lengthOf(block), 0);
  return {
    total: blockDays.length,
    done,
    scheduledMins,
    actualMins,
    pct: percentOf(done, blockDays.length),
    timePct: percentOf(actualMins, scheduledMins),
  };
}

const minutesOf = (blockDays: BlockDay[]): number =>
  Math.floor(blockDays.reduce((sum, { seconds }) => sum + seconds, 0) / 60);

/** The runs of done days; the last one is still going on unless the last day wasn't done. */
function streaksOf(blockDays: BlockDay[]) {
  let [streak, maxStreak] = [0, 0];
  for (const { isDone } of blockDays) {
    streak = isDone ? streak + 1 : 0;
    maxStreak = Math.max(maxStreak, streak);
  }
  return { streak, maxStreak };
}

/** Each day is judged by what there was of the timetable as it is now. `days`: the earliest first. */
export function analyse(
  blocks: TimeBlock[],
  logs: TimeBlockLog[],
  days: string[],
  mode: StatsMode,
) {
  const byDay = days.map((day) => {
    const weekday = weekdayOf(day);
    const marks = logsOn(logs, day);
    return blocks
      .filter((block) => listOf<string>(block.days).includes(weekday))
      .filter((block) => existedOn(day, block, marks))
      .map((block): BlockDay => {
        const log = marks.get(block._id);
        const seconds = log?.actualDuration || 0;
        return { block, weekday, isDone: log?.isCompleted === true, seconds };
      });
  });
  const active = byDay.map((day) => day.filter(({ block, weekday }) => isOn(weekday, block)));
  const all = active.flat();

  const blockDays = byDay.flat();
  const perBlock = blocks.map((block) => {
    const own = blockDays.filter((day) => day.block === block);
    return { block, ...statsOf(own, minutesOf(own)), ...streaksOf(own) };
  });
  const valueOf = (stats: { pct: number; timePct: number }) =>
    mode === 'time' ? stats.timePct : stats.pct;
  return {
    summary: statsOf(all, minutesOf(all)),
    perBlock: perBlock.sort((a, b) => valueOf(b) - valueOf(a)),
    topStreak: Math.max(0, ...perBlock.map(({ maxStreak }) => maxStreak)),
    perWeekday: WEEK_DAYS.map(({ id, short }) => {
      const dates = active.filter((day) => day[0]?.weekday === id);
      const minutes = dates.reduce((sum, day) => sum + minutesOf(day), 0);
      return { id, short, value: valueOf(statsOf(dates.flat(), minutes)) };
    }),
    valueOf,
  };
}
export type BlockStats = ReturnType<typeof analyse>['perBlock'][number];
