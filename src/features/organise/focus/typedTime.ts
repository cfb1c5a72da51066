import type { FocusLog } from '../../../api/shapes/organisers';
import { liveSeconds } from '../../../organisers/focusTimer';

/** A day's time that was typed, and the day's log at that moment. */
export interface TypedTime {
  hours: number;
  minutes: number;
  log: FocusLog | undefined;
  /** By the service's clock. */
  typedAt: number;
  /** The seconds of a save that has failed: its answer may have been lost. */
  sent?: number;
}

/** The typed time, and what the timer has counted since. `now`: by the service's clock. */
export function secondsToSave(typed: TypedTime, log: FocusLog | undefined, now: number): number {
  const { hours, minutes, typedAt } = typed;
  const counted = liveSeconds(log, now) - liveSeconds(typed.log, typedAt);
  // If another phone has set the day's time meanwhile, the difference wasn't counted.
  const possible = Math.floor((now - typedAt) / 1000);
  return (
    3600 * Math.round(hours) + 60 * Math.round(minutes) + Math.max(0, Math.min(counted, possible))
  );
}

/** A save whose answer was lost has arrived after all. */
export const hasArrived = ({ sent }: TypedTime, log: FocusLog | undefined): boolean =>
  sent !== undefined && sent === log?.seconds;
