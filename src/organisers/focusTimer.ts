import type { FocusLog } from '../api/shapes/organisers';
import { addDays, parseYMD } from '../core/dates';
import { listOf } from '../core/fields';

export const HEARTBEAT_MS = 25_000;

/** The focus time of a day at a moment of the service's clock, the running stretch included. */
export function liveSeconds(log: FocusLog | undefined, now: number): number {
  if (!log) return 0;
  const running = log.activeSince ? (now - new Date(log.activeSince).getTime()) / 1000 : 0;
  return (log.seconds || 0) + Math.max(0, Math.floor(running) || 0);
}

/**
 * The logs as a day begins: a timer that ran over midnight has ended on the day before, and runs on
 * under the new one. The service does the same, but its answer may be older, or not come at all.
 */
export function logsFor(today: string, answer: { logs?: FocusLog[] } | undefined): FocusLog[] {
  const logs = listOf(answer?.logs);
  const ranOn = logs.filter(({ date, activeSince }) => activeSince && date < today);
  if (!ranOn.length) return logs;

  const ended = logs.map((log) => {
    const midnight = parseYMD(addDays(log.date, 1)).getTime();
    return ranOn.includes(log)
      ? { ...log, seconds: liveSeconds(log, midnight), activeSince: null }
      : log;
  });
  const own = ended.findLast(({ date }) => date === today);
  const isForgotten = ranOn.every(({ date }) => addDays(date, 1) !== today);
  if (own?.activeSince || isForgotten) return ended;
  const activeSince = parseYMD(today).toISOString();
  const sessions = (own?.sessions ?? 0) + 1;
  return [
    ...ended.filter((log) => log !== own),
    { date: today, seconds: own?.seconds ?? 0, sessions, activeSince },
  ];
}

/** The log of today; of several, the last counts. */
export const todayLogFrom = (
  answer: { logs?: FocusLog[] } | undefined,
  today: string,
): FocusLog | undefined => logsFor(today, answer).findLast(({ date }) => date === today);
