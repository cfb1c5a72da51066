import type { FocusLog, FocusTime } from '../api/shapes/organisers';
import { addDays, parseYMD } from '../core/dates';
import { isRecord } from '../core/fields';
import { parseJSON } from '../core/parseJSON';
import { heldUserId } from '../core/session/session';
import { liveSeconds } from './focusTimer';

// The service knows one timer, whatever it was started as. The phone keeps which stretch is a pomodoro's
// phase, and how long that is: nothing else may end as one, and it may end while the app is closed.

/** Whoever signs in next has logs of the same days. */
export const phaseKey = (): string => `focus-pomodoro@${heldUserId()}`;

export interface KeptPhase {
  minutes: number;
  /** Its day's log as it began. */
  log: FocusLog;
  /** The logs don't show it yet: it begins about then. */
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

/** What the logs have of a phase on one day. `from`, `until`: when it can have run there. */
interface Part {
  log: FocusLog;
  /** The day's time before it. */
  before: number;
  from: number;
  until: number;
}

/** Seconds by which two clocks and a slow answer may differ. */
const SLACK = 10;
/** As many as a start may be on its way. */
const ON_ITS_WAY = 60;

/** Whole minutes are what people set by hand, on whichever phone: that stays. */
const isByHand = ({ activeSince, seconds }: FocusLog) => !activeSince && seconds % 60 === 0;

/** Nothing once another stretch was started on its day: what is counted there is no longer known. */
function partsOf({ log, isAsked }: KeptPhase, logs: FocusLog[]): Part[] {
  const own = logs.findLast(({ date }) => date === log.date);
  const began = Date.parse(log.activeSince ?? '');
  if (!own || !began) return [];
  if (own.activeSince) {
    const from = Date.parse(own.activeSince);
    // What another phone had started before goes on as what it is.
    const isIt = Math.abs(from - began) <= (isAsked ? ON_ITS_WAY * 1000 : 0);
    return isIt ? [{ log: own, before: own.seconds, from, until: Infinity }] : [];
  }
  if (own.sessions !== log.sessions) return [];

  // At midnight it goes on as a stretch of the new day.
  const nextDay = addDays(own.date, 1);
  const midnight = parseYMD(nextDay).getTime();
  const first = { log: own, before: log.seconds, from: began, until: midnight };
  const toMidnight = log.seconds + (midnight - began) / 1000;
  // One that was never seen to run may not have begun: then the time is another phone's.
  if (Math.abs(own.seconds - toMidnight) >= (isAsked ? ON_ITS_WAY : SLACK)) {
    return isAsked || isByHand(own) ? [] : [first];
  }
  const next = logs.findLast(({ date }) => date === nextDay);
  const isRunOn = next?.activeSince
    ? Date.parse(next.activeSince) === midnight
    : next?.sessions === 1 && !isByHand(next);
  if (!next || !isRunOn) return [first];
  const before = next.activeSince ? next.seconds : 0;
  // The new day first: once the one before is put right, nothing tells that it ran to midnight.
  return [{ log: next, before, from: midnight, until: Infinity }, first];
}

const startOf = (parts: Part[]): number => parts.at(-1)!.from;

/** When the running stretch began as a phase; null for one that is none. */
export function phaseStart(kept: KeptPhase | null, logs: FocusLog[]): number | null {
  const parts = kept ? partsOf(kept, logs) : [];
  return parts.some(({ log }) => log.activeSince) ? startOf(parts) : null;
}

/**
 * What is kept of a running phase once the logs show it. If the app was closed before, and a midnight has
 * passed, the stretch that runs is the new day's and doesn't tell when the phase began: then it stays.
 */
export function asBegun(kept: KeptPhase, logs: FocusLog[]): KeptPhase {
  const log = logs.findLast(({ date }) => date === kept.log.date);
  return kept.isAsked && log?.activeSince ? { minutes: kept.minutes, log } : kept;
}

interface Overrun extends FocusTime {
  isRunning: boolean;
}

/**
 * The days on which a phase was counted beyond its end, with the time that they should have. `now`: by
 * the service's clock.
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

/** How long to wait after so many tries that failed. */
export const waitAfter = (tries: number): number =>
  Math.min(LONGEST_WAIT_MS, FIRST_WAIT_MS * 2 ** (tries - 1));
