import type { FocusLog, FocusTime } from '../api/shapes/organisers';
import { createSharedFlag } from '../core/createSharedFlag';
import { addDays, parseYMD } from '../core/dates';
import { isRecord } from '../core/fields';
import { parseJSON } from '../core/parseJSON';
import { recordKey } from '../core/session/ownRecords';
import { liveSeconds } from './focusTimer';

// The service has one timer, which runs until it is stopped. Only this phone knows that the timer is a pomodoro
// phase, and when that should end. Example: a phase of 25 minutes starts at 22:50, and the app is closed. At
// 8:00 the service has counted 70 minutes for yesterday and 8 hours for today; they are then corrected to 25
// minutes and 0. Only the phase may be corrected: never another phone's timer, or a time that was typed in.

/** Held while the Focus screen ends a phase, or saves a typed time: nothing else may end the phase then. */
export const screenEndsPhase = createSharedFlag();

/** Contains the user id: the phase must not change the times of the next user. */
export const phaseKey = () => recordKey('focus-pomodoro');

export interface SavedPhase {
  minutes: number;
  /**
   * The day's log with the phase's timer; `seconds` is what the day had before. Without `activeSince`, the service's
   * logs haven't shown the timer running yet: perhaps the start never arrived.
   */
  log: FocusLog;
  /** The time of the tap, by the service's clock. Without it, the phase began with its timer. */
  from?: number;
  /**
   * The seconds that the user has set for the day: the service then restarts the timer. Until the logs show that, it is
   * unknown whether the change has arrived.
   */
  setTo?: number;
}

/** A phase that begins now: with the day's timer, or while it runs. `now`: by the service's clock. */
export const newPhase = (minutes: number, log: FocusLog, now: number): SavedPhase => ({
  minutes,
  log: log.activeSince ? log : { ...log, sessions: log.sessions + 1 },
  from: now,
});

export function readPhase(stored: string | null): SavedPhase | null {
  const phase = parseJSON<SavedPhase>(stored ?? '');
  return isRecord(phase) && isRecord(phase.log) ? phase : null;
}

/** The part of a phase's timer within one day. A timer that runs over midnight has two. */
interface Part {
  log: FocusLog;
  /** The day's seconds before the part began. */
  before: number;
  begin: number;
  end: number;
}

/** The seconds by which two clocks and a slow answer may differ. */
const SLACK = 10;
/** The most seconds between the tap on "Start" and the start at the service. */
const MAX_START_DELAY = 60;

/** Users type hours and minutes: a time without seconds, such as 1:35:00, counts as typed in. */
const isByHand = ({ activeSince, seconds }: FocusLog) => !activeSince && seconds % 60 === 0;

/**
 * Finds the timer of a phase in the logs. Empty if their time may not be the phase's: the timer was started again
 * since, or the time was typed in.
 */
function timerOf({ log, from: tappedAt, setTo }: SavedPhase, logs: FocusLog[]): Part[] {
  const own = logs.findLast(({ date }) => date === log.date);
  // The logs haven't shown the timer running yet: only the time of the tap is known.
  const isUnconfirmed = !log.activeSince;
  const startedAt = log.activeSince ? Date.parse(log.activeSince) : tappedAt;
  if (!own || !startedAt) return [];
  if (own.activeSince) {
    const begin = Date.parse(own.activeSince);
    // Another start means another timer, perhaps of another phone. An unconfirmed start may be somewhat later.
    const isSameTimer = Math.abs(begin - startedAt) <= (isUnconfirmed ? MAX_START_DELAY * 1000 : 0);
    return isSameTimer || own.seconds === setTo
      ? [{ log: own, before: own.seconds, begin, end: Infinity }]
      : [];
  }
  if (setTo !== undefined || own.sessions !== log.sessions) return [];

  // The timer was stopped, or midnight passed: then it is ended, and restarted for the next day.
  const nextDay = addDays(own.date, 1);
  const midnight = parseYMD(nextDay).getTime();
  const first = { log: own, before: log.seconds, begin: startedAt, end: midnight };
  const secondsAtMidnight = log.seconds + (midnight - startedAt) / 1000;
  // Stopped before midnight. If the start was never confirmed, that may have been another phone's timer.
  if (Math.abs(own.seconds - secondsAtMidnight) >= (isUnconfirmed ? MAX_START_DELAY : SLACK)) {
    return isUnconfirmed || isByHand(own) ? [] : [first];
  }
  const next = logs.findLast(({ date }) => date === nextDay);
  if (!next) return [first];
  const startedAfter = next.activeSince ? (Date.parse(next.activeSince) - midnight) / 1000 : 0;
  // If the service doesn't restart it, the app does, with the time since midnight.
  const isContinued = next.activeSince
    ? !startedAfter || Math.abs(next.seconds - startedAfter) < SLACK
    : next.sessions === 1 && !isByHand(next);
  if (!isContinued) return [first];
  const before = next.activeSince && !startedAfter ? next.seconds : 0;
  // The new day is corrected first: only the old day's uncorrected time shows that the phase ran to midnight.
  return [{ log: next, before, begin: midnight, end: Infinity }, first];
}

/** A phase that was chosen while its timer ran began later than that. */
const startOf = ({ from = 0 }: SavedPhase, timer: Part[]): number =>
  Math.max(from, timer.at(-1)!.begin);

/** When the running phase began; null if the timer is stopped, or runs as a stopwatch. */
export function phaseStart(phase: SavedPhase | null, logs: FocusLog[]): number | null {
  if (!phase) return null;
  const timer = timerOf(phase, logs);
  return timer.some(({ log }) => log.activeSince) ? startOf(phase, timer) : null;
}

/**
 * Once the logs show the timer's start, or its restart, that replaces the time of the tap. If that happens only
 * on the next day, the log of the first day no longer runs: then the time of the tap stays.
 */
export function confirmPhase(phase: SavedPhase, logs: FocusLog[]): SavedPhase {
  const { minutes, setTo } = phase;
  const log = logs.findLast(({ date }) => date === phase.log.date);
  if (!log?.activeSince) return phase;
  // The first start that the logs show may be from before the day's time was set.
  const isSet = log.seconds === setTo && log.activeSince !== phase.log.activeSince;
  if (phase.log.activeSince && !isSet) return phase;
  return { minutes, log, setTo: isSet ? undefined : setTo };
}

interface Overrun extends FocusTime {
  isRunning: boolean;
}

/**
 * The days for which the service has counted a phase beyond its end, with their correct time. `now`: by
 * the service's clock.
 */
export function overrunOf(phase: SavedPhase, logs: FocusLog[], now: number): Overrun[] {
  const timer = timerOf(phase, logs);
  return timer.flatMap(({ log, before, begin, end }) => {
    const last = Math.min(end, startOf(phase, timer) + phase.minutes * 60_000);
    const seconds = before + Math.max(0, Math.floor((last - begin) / 1000));
    const isOver = liveSeconds(log, now) > seconds + SLACK;
    return isOver ? [{ date: log.date, seconds, isRunning: Boolean(log.activeSince) }] : [];
  });
}

const FIRST_WAIT_MS = 5_000;
const LONGEST_WAIT_MS = 5 * 60_000;

/** The pause after a number of failed tries: 5 s, 10 s, 20 s, and 5 minutes at most. */
export const retryDelayAfter = (tries: number): number =>
  Math.min(LONGEST_WAIT_MS, FIRST_WAIT_MS * 2 ** (tries - 1));
