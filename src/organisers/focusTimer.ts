import type { FocusLog } from '../api/shapes/organisers';
import { addDays, localDateKey, parseYMD } from '../core/dates';
import { listOf } from '../core/fields';

export const HEARTBEAT_MS = 25_000;

/** A day's focus seconds at `now`, by the service's clock, including a running timer. */
export function liveSeconds(log: FocusLog | undefined, now: number): number {
  if (!log) return 0;
  const running = log.activeSince ? (now - new Date(log.activeSince).getTime()) / 1000 : 0;
  return (log.seconds || 0) + Math.max(0, Math.floor(running) || 0);
}

/**
 * The logs, with each timer that ran over midnight split in two: it ends on the old day and goes on in the log of
 * the new one. The service may do the same, but its answer can be from before midnight, or not come at all.
 */
export function logsFor(today: string, answer: { logs?: FocusLog[] } | undefined): FocusLog[] {
  const logs = listOf(answer?.logs);
  const overnight = logs.filter(({ date, activeSince }) => activeSince && date < today);
  if (!overnight.length) return logs;

  const ended = logs.map((log) => {
    const midnight = parseYMD(addDays(log.date, 1)).getTime();
    return overnight.includes(log)
      ? { ...log, seconds: liveSeconds(log, midnight), activeSince: null }
      : log;
  });
  const own = ended.findLast(({ date }) => date === today);
  const isTooOld = overnight.every(({ date }) => addDays(date, 1) !== today);
  if (own?.activeSince || isTooOld) return ended;
  const activeSince = parseYMD(today).toISOString();
  const sessions = (own?.sessions ?? 0) + 1;
  return [
    ...ended.filter((log) => log !== own),
    { date: today, seconds: own?.seconds ?? 0, sessions, activeSince },
  ];
}

/** What is to be saved if a timer runs on over midnight and the service still has it under the day before. */
export function dayToEnd(answer: { logs?: FocusLog[] } | undefined, now: number) {
  // The service's clock may be some seconds behind.
  const today = localDateKey(new Date(now - 60_000));
  const logs = logsFor(today, answer);
  const next = logs.findLast(({ date }) => date === today);
  const ended = logs.findLast(({ date }) => date === addDays(today, -1));
  if (!ended || !next?.activeSince || listOf(answer?.logs).includes(next)) return null;
  const timeOf = (log: FocusLog) => ({ date: log.date, seconds: liveSeconds(log, now) });
  return { ended: timeOf(ended), next: timeOf(next) };
}

/** The log of today; of several, the last counts. */
export const todayLogFrom = (
  answer: { logs?: FocusLog[] } | undefined,
  today: string,
): FocusLog | undefined => logsFor(today, answer).findLast(({ date }) => date === today);
