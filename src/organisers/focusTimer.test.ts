/*
 * Covers how a timer that crosses midnight is divided between two days' logs, and how the new day
 * then counts.
 */
import type { FocusLog } from '../api/shapes/organisers';
import { localDateKey } from '../core/dates';
import { liveSeconds, logsFor } from './focusTimer';

/**
 * Local time, with months counted from 0: 2 is March.
 */
const at = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute);
const log = (day: number, seconds: number, since?: Date, sessions = 1): FocusLog => ({
  date: localDateKey(at(day, 0)),
  seconds,
  sessions,
  activeSince: since?.toISOString() ?? null,
});

// From 23:00 to midnight is 3600 seconds, so 60 becomes 3660. Today's log gets one more session,
// unless it already has a running timer, which is kept.
test.each([
  ['nothing runs', [log(10, 60)], [log(10, 60)]],
  ['today runs', [log(10, 60), log(11, 0, at(11, 0))], [log(10, 60), log(11, 0, at(11, 0))]],
  ['last evening runs', [log(10, 60, at(10, 23))], [log(10, 3660), log(11, 0, at(11, 0))]],
  [
    'last evening runs, and today has time',
    [log(10, 0, at(10, 23, 30)), log(11, 30)],
    [log(10, 1800), log(11, 30, at(11, 0), 2)],
  ],
  [
    'both run',
    [log(10, 0, at(10, 23)), log(11, 0, at(11, 0, 10))],
    [log(10, 3600), log(11, 0, at(11, 0, 10))],
  ],
  ['one was forgotten days ago', [log(9, 0, at(9, 23))], [log(9, 3600)]],
])('as a day begins and %s, each day has its own time', (_, logs, expected) => {
  expect(logsFor('2026-03-11', { logs })).toEqual(expected);
});

test('the new day begins at nothing and counts on', () => {
  // The 900 seconds and the two hours before midnight stay with the 10th.
  const [, today] = logsFor('2026-03-11', { logs: [log(10, 900, at(10, 22))] });
  expect([at(11, 0), at(11, 0, 40)].map((now) => liveSeconds(today, now.getTime()))).toEqual([
    0, 2400,
  ]);
});
