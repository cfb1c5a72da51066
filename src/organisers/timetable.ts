import type { TimeBlock, TimeBlockLog } from '../api/shapes/organisers';
import { dowOf } from '../core/dates';
import { two } from '../core/duration';
import { listOf, recordsOf } from '../core/fields';

export type WeekDay = TimeBlock['days'][number];

/** Minutes after midnight; 0 for what is no time. */
export function timeToMinutes(time: string | undefined): number {
  const [hours, minutes] = (time ?? '').split(':').map(Number);
  return 60 * (hours || 0) + (minutes || 0);
}

/** "1:05 PM" */
export function formatTime12(time: string | undefined): string {
  const minutes = timeToMinutes(time);
  const hours = Math.floor(minutes / 60);
  return `${hours % 12 || 12}:${two(minutes % 60)} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** Of the phone's clock, after midnight. */
export function minuteOfDay(now: number): number {
  const date = new Date(now);
  return 60 * date.getHours() + date.getMinutes();
}

const WEEK: readonly WeekDay[] = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
export const weekdayOf = (day: string): WeekDay => WEEK[dowOf(day)]!;

export const isOn = (weekday: WeekDay, { isActive, days }: TimeBlock): boolean =>
  isActive && listOf<string>(days).includes(weekday);

export const byStart = (blocks: TimeBlock[]): TimeBlock[] =>
  [...blocks].sort((a, b) => timeToMinutes(a.startTime) - timeToMinutes(b.startTime));

/** The earliest first. */
export const blocksOn = (blocks: TimeBlock[] | undefined, weekday: WeekDay): TimeBlock[] =>
  byStart(recordsOf(blocks).filter((block) => isOn(weekday, block)));

/** By block; of several for one block, the last counts. */
export const logsOn = (
  logs: TimeBlockLog[] | undefined,
  day: string,
): ReadonlyMap<string, TimeBlockLog> =>
  new Map(
    recordsOf(logs)
      .filter(({ date }) => date === day)
      .map((log) => [log.blockId, log]),
  );
