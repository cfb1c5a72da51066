import type { TimeBlock, TimeBlockLog } from '../../api/shapes/organisers';
import { DOW_LABELS, localDateKey } from '../../core/dates';
import { two } from '../../core/duration';
import { listOf, recordsOf } from '../../core/fields';

/** Since midnight; 0 for what is no number. */
function minutesOf(time: string): number {
  const [hours, minutes] = time.split(':').map(Number);
  return 60 * (hours || 0) + (minutes || 0);
}

/** "1:05 PM" */
export function clockText(time: string): string {
  const minutes = minutesOf(time);
  const hours = Math.floor(minutes / 60);
  return `${hours % 12 || 12}:${two(minutes % 60)} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** Those of the moment's day, the earliest first. */
export function blocksOn(blocks: TimeBlock[] | undefined, moment: Date): TimeBlock[] {
  const weekday = DOW_LABELS[moment.getDay()]!.toLowerCase();
  return recordsOf(blocks)
    .filter(({ isActive, days }) => isActive && listOf<string>(days).includes(weekday))
    .sort((a, b) => minutesOf(a.startTime) - minutesOf(b.startTime));
}

/** By block: whether it is marked as done on the moment's day. */
export function marksOn(logs: TimeBlockLog[], moment: Date): ReadonlyMap<string, boolean> {
  const day = localDateKey(moment);
  return new Map(
    recordsOf(logs)
      .filter(({ date }) => date === day)
      .map(({ blockId, isCompleted }) => [blockId, isCompleted]),
  );
}

/** Where a block that isn't done stands at a moment of its day. */
export function phaseOf({ startTime, endTime }: TimeBlock, moment: Date) {
  const now = 60 * moment.getHours() + moment.getMinutes();
  const [start, end] = [minutesOf(startTime), minutesOf(endTime)];
  if (now < start) return 'ahead';
  // One that ends before it starts lasts into the night.
  return now < end || end < start ? 'current' : 'past';
}
