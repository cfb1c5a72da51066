/*
 * Checks the figures drawn from daily focus logs: streaks, totals and the history list. All cases
 * hang on one fixed day and moment, and a helper builds logs relative to them, so the results
 * don't depend on when the tests run.
 */
import type { FocusLog } from '../../../api/shapes/organisers';
import { addDays } from '../../../core/dates';
import { byDay, dayLabel, historyRows, streakOf, totalsOf } from './focusDays';

const today = '2026-03-01';
/**
 * Months count from 0, so this is 10:00 local time on 1 March, the same day as the key above.
 */
const now = new Date(2026, 2, 1, 10).getTime();
/**
 * A negative `ago` gives a day to come. A negative `runsFor` gives a timer that starts after
 * `now`.
 */
const log = (ago: number, seconds: number, runsFor?: number): FocusLog => ({
  date: addDays(today, -ago),
  seconds,
  sessions: 1,
  activeSince: runsFor === undefined ? null : new Date(now - runsFor * 1000).toISOString(),
});
/**
 * Today is included: 401 logs reach back 400 days.
 */
const daysInARow = (count: number) => Array.from({ length: count }, (_, ago) => log(ago, 60));

// The walk starts at yesterday and stops at the first day without time, so a log from two days ago
// alone gives 0. Today adds one only if its live seconds are above 0.
it.each([
  ['no logs', [], 0],
  ['time yesterday, none yet today', [log(1, 60), log(2, 60)], 2],
  ['none for a whole day', [log(2, 60)], 0],
  ['a timer that has just begun the day', [log(0, 0, 5), log(1, 60)], 2],
  ['one that begins later than the clock says', [log(0, 0, -5), log(1, 60)], 1],
  ['a day with a log but no time', [log(0, 60), log(1, 0), log(2, 60)], 1],
  ['more than a year', daysInARow(401), 401],
])('counts the streak: %s', (_, logs, days) => {
  expect(streakOf(byDay(logs), today).at(now)).toBe(days);
});

it('takes the later of two logs for a day, but adds up both', () => {
  const logs = [log(0, 100), log(0, 20)];
  expect(byDay(logs).get(today)?.seconds).toBe(20);
  expect(totalsOf(logs).sumAt(now)).toBe(120);
});

it('adds a running stretch in whole seconds to what has ended', () => {
  // The running log gives 100 + 30 whole seconds, so the sum is 130 + 120 = 250. The log without
  // time and the undefined one add no day. After 200 ms more, 31.1 seconds have run, which makes
  // 251.
  const totals = totalsOf([log(0, 100, 30.9), log(1, 120), undefined, log(2, 0)]);
  expect([totals.sumAt(now), totals.mostAt(now), totals.daysAt(now)]).toEqual([250, 130, 2]);
  expect(totals.sumAt(now + 200)).toBe(251);
});

describe('history', () => {
  // The day 89 days ago is the 90th counting today, so it is the last one inside that range.
  // Tomorrow's log and the one with 0 seconds must not appear in any range.
  const logs = [log(-1, 60), log(89, 60), log(90, 60), log(400, 60), log(3, 0), log(0, 60)];
  const ago = (days: number) => addDays(today, -days);

  it.each([
    ['90', [0, 89]],
    ['365', [0, 89, 90]],
    ['all', [0, 89, 90, 400]],
  ] as const)('lists only days with time over %s, the newest first', (range, days) => {
    expect(historyRows(logs, range, today).map(({ day }) => day)).toEqual(days.map(ago));
  });

  it('lists every day of a short range', () => {
    const rows = historyRows(undefined, '7', today);
    expect(rows.map(({ day }) => day)).toEqual([0, 1, 2, 3, 4, 5, 6].map(ago));
  });
});

it.each([
  ['2025-12-31', 'Wed, Dec 31'],
  ['2025-06-30', 'Mon, Jun 30, 2025'],
])('the history has %s as "%s"', (day, text) => expect(dayLabel(day, today)).toBe(text));
