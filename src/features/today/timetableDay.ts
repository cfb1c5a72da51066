import type { TimeBlock } from '../../api/shapes/organisers';
import { minuteOfDay, timeToMinutes } from '../../organisers/timetable';

/** Where a block that isn't done stands at a moment of its day. */
export function phaseOf({ startTime, endTime }: TimeBlock, moment: Date) {
  const now = minuteOfDay(moment.getTime());
  const [start, end] = [timeToMinutes(startTime), timeToMinutes(endTime)];
  if (now < start) return 'ahead';
  // One that ends before it starts lasts into the night.
  return now < end || end < start ? 'current' : 'past';
}
