/*
 * Checks when a timer that is no longer running is taken to have ended, and when the answer is
 * null because its end needs no report. The timer starts at 9:00 with 600 s, so the seconds gained
 * since then give the time of its end.
 */
import type { KnownTimer } from '../api/knownTimer';
import { silentEndOf } from './useSilentEnd';

const at = (hour: number, minute: number) => new Date(2026, 2, 10, hour, minute).getTime();
const log = {
  date: '2026-03-10',
  seconds: 600,
  sessions: 1,
  activeSince: new Date(at(9, 0)).toISOString(),
};

// For example, 300 s more mean an end at 9:05. That is reported if the phone was never heard, but
// not if it was still heard at 9:20.
test.each<[string, Omit<KnownTimer, 'log'>, seconds: number, endedAt: number | null]>([
  ['by the service, once the phone was silent', { heardAt: at(9, 20) }, 600 + 1200, at(9, 20)],
  ['by the service, which drops its time', { heardAt: at(9, 20) }, 600, at(9, 0)],
  ['while the app was closed', {}, 600 + 300, at(9, 5)],
  ['by this phone', { heardAt: at(9, 20), isStoppedHere: true }, 600 + 1200, null],
  ['by another phone, while this one was heard', { heardAt: at(9, 20) }, 600 + 300, null],
  ['by another phone that set the time', { heardAt: at(9, 20) }, 0, null],
])('a timer that was ended %s', (_, known, seconds, endedAt) => {
  const logs = [{ ...log, seconds, activeSince: null }];
  expect(silentEndOf({ log, ...known }, logs)).toBe(endedAt);
});

test('a timer that ran over midnight has ended on the next day', () => {
  const late = { ...log, activeSince: new Date(at(23, 0)).toISOString() };
  const logs = [
    { ...log, seconds: 600 + 3600, activeSince: null },
    { date: '2026-03-11', seconds: 1200, sessions: 1, activeSince: null },
  ];
  // Hour 24 rolls over to 0:20 on 11 March, which is where the new day's 1200 s lead.
  expect(silentEndOf({ log: late, heardAt: at(23, 5) }, logs)).toBe(at(24, 20));
});
