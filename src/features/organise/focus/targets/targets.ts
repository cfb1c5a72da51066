import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { DAY_MS } from '../../../../core/dates';
import { fullClock } from '../../../../core/duration';
import { within } from '../../../../core/within';
import { tints } from '../../../../ui/theme';

type Span = Pick<FocusCountdown, 'start' | 'end'>;

export const TARGET_LOOKS = {
  pending: { text: 'Upcoming', tint: tints.amber },
  active: { text: 'Counting down', tint: tints.indigo },
  done: { text: 'Reached', tint: tints.emerald },
};

/** One whose end can't be read counts as over: nothing could be counted down. */
export const isOver = ({ end }: Span, now: number): boolean => !(Date.parse(end) > now);

export function statusOf(target: Span, now: number): keyof typeof TARGET_LOOKS {
  if (isOver(target, now)) return 'done';
  return now < Date.parse(target.start) ? 'pending' : 'active';
}

/** How much of its span has passed. */
export function percentPassed({ start, end }: Span, now: number): number {
  const from = Date.parse(start);
  const length = Date.parse(end) - from;
  return length > 0 ? Math.round(within((100 * (now - from)) / length, 0, 100)) : 100;
}

/** Until it begins, or ends; the days apart, as they stand in larger figures. */
export function timeLeft(target: Span, now: number): { days: number; rest: string } {
  const next = Date.parse(statusOf(target, now) === 'pending' ? target.start : target.end);
  const left = Math.max(0, next - now);
  return {
    days: Math.floor(left / DAY_MS),
    rest: fullClock((left % DAY_MS) / 1000),
  };
}

/** What is still ahead first; the earlier end first. */
export function inOrder(targets: FocusCountdown[], now: number): FocusCountdown[] {
  return [...targets].sort(
    (a, b) =>
      Number(isOver(a, now)) - Number(isOver(b, now)) || Date.parse(a.end) - Date.parse(b.end),
  );
}
