/*
 * Checks how a phase that only the phone knows is found again in the service's logs, and how time
 * counted beyond its end is cut. The cases pair a saved phase with logs from a later moment: first
 * whether it still runs, then which days need correcting, and then how a start without
 * confirmation becomes a confirmed one. Many rows expect nothing, because a timer or typed time
 * that may not be the phase's must be left alone.
 */
import type { FocusLog } from '../api/shapes/organisers';
import {
  confirmPhase,
  newPhase,
  overrunOf,
  phaseStart,
  retryDelayAfter,
  type SavedPhase,
} from './pomodoroPhase';

const at = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute);
const iso = (moment: Date) => moment.toISOString();
const midnight = at(11, 0);

/** A measured log of a day in March: one second is added, as only typed times have whole minutes. */
const log = (day: number, minutes: number, since?: Date, sessions = 1): FocusLog => ({
  date: `2026-03-${day}`,
  seconds: minutes * 60 + (minutes && 1),
  sessions,
  activeSince: since ? iso(since) : null,
});
/**
 * Confirmed: the log has the timer's start, and without `from` the phase began then.
 */
const phase = (began: FocusLog): SavedPhase => ({ minutes: 25, log: began });
/**
 * Not yet seen running. `newPhase` raises the sessions from 0 to 1, which is what the logs have by
 * default; with another number, a stopped log would not match.
 */
const unconfirmed = (moment: Date) => newPhase(25, log(10, 5, undefined, 0), moment.getTime());
/**
 * Whole minutes without a running timer count as typed in, so the extra second of `log` is left
 * out.
 */
const byHand = (day: number, minutes: number) => ({ ...log(day, 0), seconds: minutes * 60 });

const nine = log(10, 5, at(10, 9));
const late = log(10, 5, at(10, 23, 50));
/**
 * A day set to one hour, whose timer was restarted at 10:00.
 */
const setLate = { ...log(10, 0, at(10, 10)), seconds: 3600 };
/** Chosen while the timer ran. */
const chosen = (began: FocusLog, moment: Date) => newPhase(25, began, moment.getTime());

// An unconfirmed start may come up to 60 seconds after the tap, so 8:59 fits 9:00, while a
// confirmed one must match exactly: 9:01 is another timer.
test.each([
  ['what was never started as a phase', [nine], null, null],
  ['the phase', [nine], phase(nine), at(10, 9)],
  ['a later stretch', [log(10, 15, at(10, 10), 2)], phase(nine), null],
  ['nothing', [log(10, 15)], phase(nine), null],
  ['a stretch that was asked for', [nine], unconfirmed(at(10, 8, 59)), at(10, 9)],
  ["another phone's, begun before that", [nine], unconfirmed(at(10, 12)), null],
  ['one begun soon after it', [log(10, 6, at(10, 9, 1), 2)], phase(nine), null],
  ['a stretch in which it was chosen', [nine], chosen(nine, at(10, 10)), at(10, 10)],
  ['the phase after midnight', [log(10, 15), log(11, 0, midnight)], phase(late), at(10, 23, 50)],
  [
    'a stopwatch after midnight',
    [log(10, 99, undefined, 2), log(11, 0, midnight)],
    phase(nine),
    null,
  ],
  [
    'the phase, which a typed time has restarted',
    [setLate],
    { ...phase(nine), setTo: 3600 },
    at(10, 10),
  ],
  ['a time that another phone has set', [setLate], { ...phase(nine), setTo: 1800 }, null],
  ['a stretch begun later that night', [log(10, 15), log(11, 0, at(11, 0, 5))], phase(late), null],
])('while %s runs, its phase is known', (_, logs, kept, start) => {
  expect(phaseStart(kept, logs)).toBe(start && start.getTime());
});

const ten = log(10, 5, at(10, 22));
/**
 * 5 minutes before the phase and 120 from 22:00 to midnight: this sum shows that the timer ran
 * through to the next day.
 */
const toMidnight = log(10, 125);
// Expected are the corrected minutes by day of the month; a day that needs no correction is
// absent. A phase from 9:00 ends at 9:25, so the day gets 5 + 25 = 30. Chosen at 10:00 in the same
// stretch, it ends at 10:25, and the hour before it stays: 5 + 85 = 90.
test.each([
  ['it runs', [nine], phase(nine), at(10, 9, 25), {}],
  ['it ran on for an hour', [nine], phase(nine), at(10, 10, 25), { 10: 30 }],
  ['another phone stopped it late', [log(10, 95)], phase(nine), at(10, 12), { 10: 30 }],
  ['another phone stopped it early', [log(10, 15)], phase(nine), at(10, 12), {}],
  ['it never began', [log(10, 95)], unconfirmed(at(10, 9)), at(10, 12), {}],
  ['its day was set by hand', [byHand(10, 95)], phase(nine), at(10, 12), {}],
  ['another one was started since', [log(10, 95, undefined, 2)], phase(nine), at(10, 12), {}],
  [
    'the night is over',
    [toMidnight, log(11, 0, midnight)],
    phase(ten),
    at(11, 5),
    { 11: 0, 10: 30 },
  ],
  [
    'it was stopped, but no more',
    [toMidnight, log(11, 300)],
    phase(ten),
    at(11, 5),
    { 11: 0, 10: 30 },
  ],
  ['days have passed', [toMidnight], phase(ten), at(17, 8), { 10: 30 }],
  ['it ran over midnight', [log(10, 15), log(11, 0, midnight)], phase(late), at(11, 5), { 11: 15 }],
  ['it was chosen at 10:00', [nine], chosen(nine, at(10, 10)), at(10, 11), { 10: 90 }],
  ['it was chosen, and still runs', [nine], chosen(nine, at(10, 10)), at(10, 10, 25), {}],
  [
    'it was chosen before midnight',
    [toMidnight, log(11, 0, midnight)],
    chosen(ten, at(10, 23, 50)),
    at(11, 5),
    { 11: 15 },
  ],
  [
    'it was chosen after midnight',
    [toMidnight, log(11, 0, midnight)],
    chosen(log(11, 0, midnight), at(11, 1)),
    at(11, 5),
    { 11: 85 },
  ],
  ['it still runs at midnight', [log(10, 15), log(11, 0, midnight)], phase(late), at(11, 0, 9), {}],
])('a phase of 25 minutes, when %s, is put right', (_, logs, kept, now, expected) => {
  // Rounding down drops the extra second of measured logs: 1801 seconds are 30 minutes.
  const days = overrunOf(kept, logs, now.getTime()).map(({ date, seconds }) => [
    Number(date.slice(8)),
    Math.floor(seconds / 60),
  ]);
  expect(Object.fromEntries(days)).toEqual(expected);
});

// With 124.5 minutes, the day is 30 seconds short of a timer that ran from the tap to midnight.
// That is within the 60 allowed for an unconfirmed start.
test.each([
  ['at once', [toMidnight, log(11, 0, midnight)], { 11: 0, 10: 30 }],
  ['while its start was on a slow way', [log(10, 124.5), log(11, 0, midnight)], { 11: 0, 10: 30 }],
  ['before it could start', [log(10, 5)], {}],
])('a phase ends by itself though the app was closed %s', (_, logs, expected) => {
  // In the morning the Focus screen first sees today's part of the timer running.
  const kept = confirmPhase(unconfirmed(at(10, 22)), logs);
  const days = overrunOf(kept, logs, at(11, 5).getTime()).map(({ date, seconds }) => [
    Number(date.slice(8)),
    Math.floor(seconds / 60),
  ]);
  expect(Object.fromEntries(days)).toEqual(expected);
});

test('a phase that is seen to run is kept as the logs have it', () => {
  // The time of the tap is dropped, as the log now has the real start.
  expect(confirmPhase(unconfirmed(at(10, 8, 59)), [nine])).toEqual(phase(nine));
  // Once confirmed, a phase isn't moved to a later start.
  expect(confirmPhase(phase(nine), [log(10, 6, at(10, 9, 1), 2)])).toEqual(phase(nine));
  // Its day's time was set as it began: the logs show both.
  const set = { ...unconfirmed(at(10, 9, 59)), setTo: 3600 };
  // The seconds equal `setTo`, so the change has arrived and `setTo` is cleared.
  expect(confirmPhase(set, [setLate])).toEqual(phase(setLate));
});

test('each wait is longer than the one before, up to five minutes', () => {
  // The seventh wait would be 5 × 2^6 = 320 seconds, so it is the first to be capped.
  expect([1, 2, 3, 7, 40].map((tries) => retryDelayAfter(tries) / 1000)).toEqual([
    5, 10, 20, 300, 300,
  ]);
});
