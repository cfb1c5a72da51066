import type { TimeBlock, TimeBlockLog } from '../api/shapes/organisers';
import { addDays, dowOf, localDateKey } from '../core/dates';
import { twoDigits } from '../core/duration';
import { listOf, recordsOf } from '../core/fields';

export type WeekDay = TimeBlock['days'][number];

/** Minutes after midnight; 0 for an invalid time. */
export function timeToMinutes(time: string | undefined): number {
  const [hours, minutes] = (time ?? '').split(':').map(Number);
  return 60 * (hours || 0) + (minutes || 0);
}

/** "1:05 PM" */
export function formatTime12(time: string | undefined): string {
  const minutes = timeToMinutes(time);
  const hours = Math.floor(minutes / 60);
  return `${hours % 12 || 12}:${twoDigits(minutes % 60)} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** Minutes after midnight, by the phone's clock. */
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

export const DAY_MINUTES = 1440;

export type Times = Pick<TimeBlock, 'startTime' | 'endTime'>;

/** In minutes. A block that ends before it starts lasts into the next day. */
export function lengthOf({ startTime, endTime }: Times): number {
  const minutes = timeToMinutes(endTime) - timeToMinutes(startTime);
  return minutes < 0 ? minutes + DAY_MINUTES : minutes;
}

/** In minutes after midnight. */
export interface Span {
  start: number;
  end: number;
}

/** A block on the scale of one day: it can begin the evening before, or end in the night after. */
export interface BlockSpan extends Span {
  block: TimeBlock;
}

export const isRunningAt = (minute: number, { start, end }: Span): boolean =>
  start <= minute && minute < end;

/** `midnight`: that of the day on which the block begins, in minutes after that of the day shown. */
export function spanOf(block: TimeBlock, midnight: number): BlockSpan {
  const start = midnight + timeToMinutes(block.startTime);
  return { block, start, end: start + lengthOf(block) };
}

/** All blocks that run on a weekday, the earliest first, including last evening's that end after midnight. */
export function spansOn(blocks: TimeBlock[] | undefined, weekday: WeekDay): BlockSpan[] {
  const spansFrom = (day: WeekDay, midnight: number) =>
    blocksOn(blocks, day).map((block) => spanOf(block, midnight));
  const dayBefore = WEEK.at(WEEK.indexOf(weekday) - 1)!;
  return [
    ...spansFrom(dayBefore, -DAY_MINUTES).filter(({ end }) => end > 0),
    ...spansFrom(weekday, 0),
  ];
}

/** The day on which a block of today began: its logs belong to that day. */
export const dayOfSpan = ({ start }: Span, today: string): string =>
  start < 0 ? addDays(today, -1) : today;

/** Until when a block of last evening can be ticked: who sleeps until its end does so in the morning. */
const closesAt = ({ end }: Span): number => (end > 0 ? Math.max(end, DAY_MINUTES / 2) : end);

/**
 * Whether a block existed on a day, and so can have been missed. A log on that day proves it too: a block created
 * after midnight may have begun the evening before.
 */
export const existedOn = (
  day: string,
  { _id, createdAt }: TimeBlock,
  dayLogs?: ReadonlyMap<string, TimeBlockLog>,
): boolean => !createdAt || localDateKey(new Date(createdAt)) <= day || dayLogs?.has(_id) === true;

/**
 * The blocks on today's list: its own, and last evening's that can still be ticked. One that was only created this
 * morning is no block of last evening, unless it still runs.
 */
export const listedAt = (minute: number, spans: BlockSpan[], today: string): BlockSpan[] =>
  spans.filter(
    (span) =>
      span.start >= 0 ||
      minute < span.end ||
      (minute < closesAt(span) && existedOn(addDays(today, -1), span.block)),
  );

/** Whether a block that began on a day can still be ticked: all that day, and until noon if it ends after midnight. */
export function isStillOpen(day: string, block: TimeBlock, now: number): boolean {
  const today = localDateKey(new Date(now));
  if (day !== addDays(today, -1)) return day >= today;
  return minuteOfDay(now) < closesAt(spanOf(block, -DAY_MINUTES));
}

/** A day's logs by block; if a block has several, the last counts. */
export const logsOn = (
  logs: TimeBlockLog[] | undefined,
  day: string,
): ReadonlyMap<string, TimeBlockLog> =>
  new Map(
    recordsOf(logs)
      .filter(({ date }) => date === day)
      .map((log) => [log.blockId, log]),
  );
