/*
 * Checks which running stretch counts as a pomodoro phase, given the start that was kept, and how
 * long retries wait. The expected value is the phase's start, or null for a stretch that is no
 * phase.
 */
import { nextStretch, phaseStart, waitAfter } from './pomodoroPhase';

const at = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute);
const iso = (moment: Date) => moment.toISOString();
const midnight = iso(at(11, 0));

// From 23:50 to midnight is 10 minutes, within the longest phase of 180, so the phase carries
// over. From 10:00 it is 14 hours, so it doesn't.
test.each([
  ['what was never started as a phase', iso(at(10, 9)), '', null],
  ['the phase', iso(at(10, 9)), iso(at(10, 9)), at(10, 9)],
  ['a later stretch', iso(at(10, 9)), iso(at(10, 8)), null],
  ['nothing', null, iso(at(10, 8)), null],
  ['the next stretch after none', iso(at(10, 9)), nextStretch(null), at(10, 9)],
  ['the next stretch after another', iso(at(10, 9)), nextStretch(iso(at(10, 8))), at(10, 9)],
  ['the one before it', iso(at(10, 8)), nextStretch(iso(at(10, 8))), null],
  ['the phase after midnight', midnight, iso(at(10, 23, 50)), at(10, 23, 50)],
  ['a stopwatch after midnight', midnight, iso(at(10, 10)), null],
  ['a stretch begun later that night', iso(at(11, 0, 5)), iso(at(10, 23, 50)), null],
])('while %s runs, its phase is known', (_, activeSince, kept, start) => {
  expect(phaseStart(activeSince, kept)).toBe(start && start.getTime());
});

// The wait doubles from 5 seconds. The seventh would be 320 and is cut to 300.
test('each wait is longer than the one before, up to five minutes', () => {
  expect([1, 2, 3, 7, 40].map((tries) => waitAfter(tries) / 1000)).toEqual([5, 10, 20, 300, 300]);
});
