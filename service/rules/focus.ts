import { addDays, iso, startOf } from '../days';
import type { User } from '../state';

type FocusDay = User['focusLogs'][number];

/** Whole seconds of a running timer; none when the clock was set back. */
export const secondsSince = (start: string, now: number) =>
  Math.max(0, Math.floor((now - Date.parse(start)) / 1000));

/** Ends the running stretch of a day. */
export function stop(log: FocusDay, at: number): void {
  if (!log.activeSince) return;
  log.seconds += secondsSince(log.activeSince, at);
  log.activeSince = null;
  log.stoppedAt = iso(at);
}

/**
 * A timer that ran over midnight ends with its day and runs on under the new one. One of an earlier
 * day was forgotten: it only ends.
 */
export function goOnInto(today: string, user: User, now: number): void {
  for (const log of user.focusLogs.filter(({ date }) => date < today)) {
    if (!log.activeSince) continue;
    const nextDay = addDays(log.date, 1);
    // The phone's day may begin a little before this clock's.
    const midnight = Math.min(now, startOf(nextDay, user.tzOffset));
    stop(log, midnight);
    // Midnight itself is the next day's.
    log.stoppedAt = iso(midnight - 1);
    if (nextDay === today) start(focusDay(user, today), midnight);
  }
}

export function focusDay({ focusLogs }: User, date: string): FocusDay {
  const known = focusLogs.find((log) => log.date === date);
  if (known) return known;
  const log = { date, seconds: 0, sessions: 0, activeSince: null };
  focusLogs.push(log);
  return log;
}

export function start(log: FocusDay, now: number): void {
  if (log.activeSince) return;
  log.activeSince = iso(now);
  log.sessions += 1;
}

/** A running timer goes on from the new time. */
export function setTime(log: FocusDay, seconds: number, now: number): void {
  log.seconds = seconds;
  if (log.activeSince) log.activeSince = iso(now);
  else log.stoppedAt = iso(now);
}

export function reset(log: FocusDay): void {
  Object.assign(log, { seconds: 0, sessions: 0, activeSince: null });
  delete log.stoppedAt;
}
