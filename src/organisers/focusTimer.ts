import type { FocusLog } from '../api/shapes/organisers';
import { listOf } from '../core/fields';

export const HEARTBEAT_MS = 25_000;

/** The log of a day; of several, the last counts. */
export const todayLogFrom = (
  answer: { logs?: FocusLog[] } | undefined,
  today: string,
): FocusLog | undefined => listOf(answer?.logs).findLast(({ date }) => date === today);

/** The focus time of a day at a moment, the running stretch included. */
export function liveSeconds(log: FocusLog | undefined, now: number): number {
  if (!log) return 0;
  const running = log.activeSince ? (now - new Date(log.activeSince).getTime()) / 1000 : 0;
  return (log.seconds || 0) + Math.max(0, Math.floor(running) || 0);
}
