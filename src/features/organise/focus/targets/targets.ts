import type { FocusCountdown } from '../../../../api/shapes/organisers';
import { DAY_MS } from '../../../../core/dates';
import { fullClock } from '../../../../core/duration';
import { clampBetween } from '../../../../core/clampBetween';
import { tints } from '../../../../ui/theme';

type Span = Pick<FocusCountdown, 'start' | 'end'>;

export const TARGET_LOOKS = {
  pending: { text: 'Upcoming', tint: tints.amber },
  active: { text: 'Counting down', tint: tints.indigo },
  done: { text: 'Reached', tint: tints.emerald },
};

/** A target with an invalid end counts as over: there is nothing to count down to. */
export const isOver = ({ end }: Span, now: number): boolean => !(Date.parse(end) > now);

export function statusOf(target: Span, now: number): keyof typeof TARGET_LOOKS {
  if (isOver(target, now)) return 'done';
  return now < Date.parse(target.start) ? 'pending' : 'active';
}

/** How much of the time from start to end has passed. */
export function percentPassed({ start, end }: Span, now: number): number {
  const from = Date.parse(start);
  const length = Date.parse(end) - from;
  return length > 0 ? Math.round(clampBetween((100 * (now - from)) / length, 0, 100)) : 100;
}

/** The time until a target begins or ends. The days are apart, because they are shown in larger figures. */
export function timeLeft(target: Span, now: number): { days: number; rest: string } {
  const next = Date.parse(statusOf(target, now) === 'pending' ? target.start : target.end);
  const left = Math.max(0, next - now);
  return {
    days: Math.floor(left / DAY_MS),
    rest: fullClock((left % DAY_MS) / 1000),
  };
}

/** Targets that are over come last. Within both groups, the earliest end comes first. */
export function inOrder(targets: FocusCountdown[], now: number): FocusCountdown[] {
  return [...targets].sort(
    (a, b) =>
      Number(isOver(a, now)) - Number(isOver(b, now)) || Date.parse(a.end) - Date.parse(b.end),
  );
}
