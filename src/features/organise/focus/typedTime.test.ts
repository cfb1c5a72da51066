/*
 * Checks what is saved for a typed time when the day's log changes between typing and saving, and
 * how a save with a lost answer is recognised. The logs are built around ten o'clock local time,
 * in minutes.
 */
import type { FocusLog } from '../../../api/shapes/organisers';
import { hasArrived, secondsToSave } from './typedTime';

const MINUTE = 60_000;
const ten = new Date(2026, 2, 10, 10).getTime();

/** A log with so many minutes; `since`: the minute after ten at which its timer was started. */
const log = (minutes: number, since?: number): FocusLog => ({
  date: '2026-03-10',
  seconds: 60 * minutes,
  sessions: 1,
  activeSince: since === undefined ? null : new Date(ten + since * MINUTE).toISOString(),
});

// One hour is typed at ten, and saved at 10:21.
test.each([
  ['nothing ran', log(5), log(5), 60],
  ['the timer ran on', log(5, -30), log(5, -30), 81],
  ['it was started at 10:11', undefined, log(0, 11), 70],
  ['it was stopped at 10:10', log(5, -30), log(45), 70],
  ['another phone set three hours', log(5, -30), log(180, 20), 81],
  ['another phone cleared the day', log(300), log(0), 60],
])('a typed hour gets what was counted until "Save": %s', (_, before, now, minutes) => {
  // The growth of the log between ten and 10:21 is added, but no less than 0 and no more than the
  // 21 minutes that passed. Three hours set elsewhere plus one running minute make 181, less the
  // 35 counted at ten: 146, cut to 21, so 81. A cleared day gives a negative growth, so the hour
  // stays 60.
  const typed = { hours: 1, minutes: 0, log: before, typedAt: ten };
  expect(secondsToSave(typed, now, ten + 21 * MINUTE) / 60).toBe(minutes);
});

test('a save without an answer is done once the day has its time', () => {
  const typed = { hours: 1, minutes: 0, log: undefined, typedAt: ten };
  expect(hasArrived(typed, undefined)).toBe(false);
  expect(hasArrived({ ...typed, sent: 3600 }, log(5))).toBe(false);
  // The timer runs here, yet only the log's stored 3600 seconds are compared with what was sent.
  expect(hasArrived({ ...typed, sent: 3600 }, log(60, 1))).toBe(true);
});
