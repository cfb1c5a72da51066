import type { FocusLog, FocusTime } from '../api/shapes/organisers';
import { addDays, parseYMD } from '../core/dates';
import { isRecord } from '../core/fields';
import { parseJSON } from '../core/parseJSON';
import { currentUserId } from '../core/session/session';
import { liveSeconds } from './focusTimer';

// The service has one timer, which runs until it is stopped; only this phone knows that it is a pomodoro's
// phase, and when that should end. Started at 22:50 for 25 minutes, and the app closed: at 8:00 the service
// has counted 70 minutes for yesterday and 8 hours for today. They are then set to 25 minutes and 0.
// Only the phase may be cut so: never another phone's timer, or a time that was typed in.

/** With the user in it: the phase must not cut the days of whoever signs in next. */
export const phaseKey = (): string => `focus-pomodoro@${currentUserId()}`;

export interface KeptPhase {
  minutes: number;
  /** Its day's log at its start: `activeSince` is when it began, `seconds` what the day had before. */
  log: FocusLog;
  /** The start was sent at `activeSince`, but the logs don't show it yet: perhaps it never arrived. */
  isAsked?: boolean;
}

/** A phase that the service is asked to begin now, by its own clock. */
export const askedPhase = (minutes: number, log: FocusLog, now: number): KeptPhase => ({
  minutes,
  log: { ...log, activeSince: new Date(now).toISOString() },
  isAsked: true,
});

export const readPhase = (stored: string | null): KeptPhase | null => {
  const kept = parseJSON<KeptPhase>(stored ?? '');
  return isRecord(kept) && isRecord(kept.log) ? kept : null;
};

/** A phase within one day, between `from` and `until`. One that runs over midnight has two parts. */
interface Part {
  log: FocusLog;
  /** The seconds that the day had before it. */
  before: number;
  from: number;
  until: number;
}

/** Seconds by which two clocks and a slow answer may differ. */
const SLACK = 10;
/** Seconds between the tap on "Start" and the start at the service, at most. */
const ON_ITS_WAY = 60;

/** People type hours and minutes: a time without seconds, such as 1:35:00, is taken for theirs. */
const isByHand = ({ activeSince, seconds }: FocusLog) => !activeSince && seconds % 60 === 0;

/**
 * Finds the phase in the logs. Nothing if their time may be another's: the timer was started again since,
 * or the time typed in.
 */
function partsOf({ log, isAsked }: KeptPhase, logs: FocusLog[]): Part[] {
  const own = logs.findLast(({ date }) => date === log.date);
  const began = Date.parse(log.activeSince ?? '');
  if (!own || !began) return [];
  if (own.activeSince) {
    const from = Date.parse(own.activeSince);
    // Another start is another timer, perhaps of another phone. What was only asked for began a bit later.
    const isIt = Math.abs(from - began) <= (isAsked ? ON_ITS_WAY * 1000 : 0);
    return isIt ? [{ log: own, before: own.seconds, from, until: Infinity }] : [];
  }
  if (own.sessions !== log.sessions) return [];

  // It was stopped, or midnight came: the service then ends it, and starts it anew for the next day.
  const nextDay = addDays(own.date, 1);
  const midnight = parseYMD(nextDay).getTime();
  const first = { log: own, before: log.seconds, from: began, until: midnight };
  const toMidnight = log.seconds + (midnight - began) / 1000;
  // Stopped before midnight. If it was never seen to run, that may have been another phone's timer.
  if (Math.abs(own.seconds - toMidnight) >= (isAsked ? ON_ITS_WAY : SLACK)) {
    return isAsked || isByHand(own) ? [] : [first];
  }
  const next = logs.findLast(({ date }) => date === nextDay);
  const isRunOn = next?.activeSince
    ? Date.parse(next.activeSince) === midnight
    : next?.sessions === 1 && !isByHand(next);
  if (!next || !isRunOn) return [first];
  const before = next.activeSince ? next.seconds : 0;
  // The new day is put right first: that the phase ran to midnight is seen by the other day's time alone.
  return [{ log: next, before, from: midnight, until: Infinity }, first];
}

const startOf = (parts: Part[]): number => parts.at(-1)!.from;

/** When the phase began that runs now; null if the timer stands still, or runs as a stopwatch. */
export function phaseStart(kept: KeptPhase | null, logs: FocusLog[]): number | null {
  const parts = kept ? partsOf(kept, logs) : [];
  return parts.some(({ log }) => log.activeSince) ? startOf(parts) : null;
}

/**
 * Once the logs show a phase that was asked for, its start there takes the place of the tap's time. Asked
 * for at 22:00 and first seen the next morning, it runs since 0:00 there: then the tap's time stays.
 */
export function asBegun(kept: KeptPhase, logs: FocusLog[]): KeptPhase {
  const log = logs.findLast(({ date }) => date === kept.log.date);
  return kept.isAsked && log?.activeSince ? { minutes: kept.minutes, log } : kept;
}

interface Overrun extends FocusTime {
  isRunning: boolean;
}

/**
 * The days on which the service has counted a phase beyond its end, with the time that they should have.
 * `now`: by the service's clock.
 */
export function overrunOf(kept: KeptPhase, logs: FocusLog[], now: number): Overrun[] {
  const parts = partsOf(kept, logs);
  return parts.flatMap(({ log, before, from, until }) => {
    const end = Math.min(until, startOf(parts) + kept.minutes * 60_000);
    const seconds = before + Math.max(0, Math.floor((end - from) / 1000));
    const isOver = liveSeconds(log, now) > seconds + SLACK;
    return isOver ? [{ date: log.date, seconds, isRunning: Boolean(log.activeSince) }] : [];
  });
}

const FIRST_WAIT_MS = 5_000;
const LONGEST_WAIT_MS = 5 * 60_000;

/** How long to wait after so many tries that failed: 5 s, 10 s, 20 s, and 5 minutes at most. */
export const waitAfter = (tries: number): number =>
  Math.min(LONGEST_WAIT_MS, FIRST_WAIT_MS * 2 ** (tries - 1));
