import type { SixMonthsRun } from '../../../api/shapes/sixMonths';
import { DAY_MS } from '../../../core/dates';
import {
  addCalendarMonths,
  computeRunView,
  groupRunHistory,
  historyPercent,
  humanDuration,
  restartBodyOf,
  segmentCount,
  segmentFill,
  summariseRun,
} from './runs';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const START = Date.parse('2026-01-31T09:00:00+05:30');
const iso = (moment: number) => new Date(moment).toISOString();

function runOf(days: number, more: Partial<SixMonthsRun> = {}, start = START): SixMonthsRun {
  return {
    _id: String(start),
    startAt: iso(start),
    endAt: iso(start + days * DAY_MS),
    goal: '',
    commitments: { will: [], wont: [] },
    status: 'abandoned',
    ...more,
  };
}

test.each([
  ['2026-01-31', 1, '2026-02-28'],
  ['2028-01-30', 1, '2028-02-29'],
  ['2026-01-31', 2, '2026-03-31'],
  ['2026-08-31', 6, '2027-02-28'],
  ['2028-02-29', 12, '2029-02-28'],
])('%s and %i months: %s', (day, months, later) => {
  const at = (date: string) => Date.parse(`${date}T21:30:00+05:30`);
  expect(addCalendarMonths(at(day), months)).toBe(at(later));
});

test.each([
  // The phone's clock may be behind.
  [181, -HOUR, { dayNumber: 1, totalDays: 181, percent: 0, finished: false }],
  [181, DAY_MS - 1, { dayNumber: 1, totalDays: 181, finished: false }],
  [181, DAY_MS, { dayNumber: 2, totalDays: 181, finished: false }],
  [181, 181 * DAY_MS - 1, { dayNumber: 181, totalDays: 181, finished: false }],
  [181, 181 * DAY_MS, { dayNumber: 181, totalDays: 181, percent: 100, finished: true }],
  [30.125, 30 * DAY_MS + HOUR, { dayNumber: 30, totalDays: 30, finished: false }],
  [0, 0, { dayNumber: 1, totalDays: 1, finished: true }],
])('a run of %d days, %i ms after its start', (days, elapsed, view) => {
  expect(computeRunView(runOf(days), START + elapsed)).toMatchObject(view);
});

test('what is left of a run is split without rounding up', () => {
  const left = 29 * DAY_MS + 18 * HOUR + 59 * MINUTE + 59 * SECOND + 999;
  const { remaining } = computeRunView(runOf(40), START + 40 * DAY_MS - left);
  expect(remaining).toEqual({ days: 29, hours: 18, minutes: 59, seconds: 59 });
});

test('months of a run are counted from its start, also after a short one', () => {
  const run = runOf(181, { durationMonths: 6 });
  const at = (day: string) => Date.parse(`${day}T09:00:00+05:30`);
  expect([segmentCount(run), segmentCount(runOf(45)), segmentCount(runOf(46))]).toEqual([6, 1, 2]);
  expect([0, 1, 2].map((month) => segmentFill(run, month, at('2026-03-31')))).toEqual([1, 1, 0]);
  expect(segmentFill(run, 1, at('2026-02-28'))).toBe(0);
  expect(segmentFill(run, 1, at('2026-03-15'))).toBeCloseTo(15 / 31);
});

test.each([
  [-5, '0 seconds'],
  [500, '1 second'],
  [59.499 * SECOND, '59 seconds'],
  [89.999 * SECOND, '2 minutes'],
  [59.5 * MINUTE, '1 hour'],
  [23 * HOUR + 29 * MINUTE, '23 hours'],
  [23 * HOUR + 30 * MINUTE, '1 day'],
  [30 * DAY_MS + 11 * HOUR, '30 days'],
  [30 * DAY_MS + 12 * HOUR, '1 month'],
  [46 * DAY_MS, '2 months'],
  [730 * DAY_MS, '24 months'],
])('%d ms last %s', (ms, text) => expect(humanDuration(ms)).toBe(text));

test.each([
  [NaN, '0'],
  [0, '0'],
  [0.004, '<0.01'],
  [5.5, '5.5'],
  [9.996, '10'],
  [25.57, '25.6'],
  [99.94, '99.9'],
  [99.96, '100'],
])('%d percent of a past attempt read %s', (percent, text) =>
  expect(historyPercent(percent)).toBe(text),
);

test.each([
  [
    'stopped, its progress not recorded',
    runOf(40, { goal: ' Mains ', abandonedAt: iso(START + 10.25 * DAY_MS) }),
    { title: 'Mains', lengthLabel: '40 day challenge', dayNumber: 11, percentLabel: '25.6' },
  ],
  [
    'stopped at once',
    runOf(40, { finalProgress: { elapsedMs: 0 }, abandonedAt: iso(START + DAY_MS) }),
    { title: '40 day challenge', lengthLabel: null, dayNumber: 1, percentLabel: '0' },
  ],
  [
    'completed, without a word of when',
    runOf(90, { goal: ' ', durationMonths: 3, status: 'completed' }),
    { title: '3 month challenge', dayNumber: 90, percent: 100, stoppedMs: START + 90 * DAY_MS },
  ],
  [
    'longer than planned',
    runOf(7, { finalProgress: { elapsedMs: 9 * DAY_MS } }),
    { percent: 100, dayNumber: 7, lastedLabel: '7 days' },
  ],
])('an attempt %s', (_, run, summary) => expect(summariseRun(run)).toMatchObject(summary));

test.each([
  [181, 6, { months: 6 }],
  [273, 9, { endAt: iso(START + 273 * DAY_MS) }],
  [40, undefined, { endAt: iso(START + 40 * DAY_MS) }],
  // Limited to what the service allows, plus a minute for the request.
  [3, undefined, { endAt: iso(START + 7 * DAY_MS + MINUTE) }],
  [1000, undefined, { endAt: iso(START + 730 * DAY_MS) }],
])('%i days, or %s months, begin again at their length', (days, durationMonths, length) => {
  const commitments = { will: ['Read'], wont: [] };
  const run = runOf(days, { durationMonths, goal: ' Mains ', commitments }, START - 400 * DAY_MS);
  expect(restartBodyOf(run, [3, 6, 12], START)).toEqual({ ...length, goal: 'Mains', commitments });
});

test('attempts at one goal stand together, the latest first', () => {
  const later = (days: number) => START + days * DAY_MS;
  const stopped = (ms: number) => ({ finalProgress: { elapsedMs: ms } });
  const groups = groupRunHistory([
    runOf(90, { goal: 'mains ', durationMonths: 3, ...stopped(9 * DAY_MS) }, later(100)),
    runOf(90, { durationMonths: 3, status: 'completed' }, later(300)),
    runOf(181, { goal: 'Mains', durationMonths: 6, ...stopped(10 * DAY_MS) }, later(200)),
    runOf(181, { durationMonths: 6, ...stopped(0) }, later(0)),
  ]);
  expect(groups).toMatchObject([
    { title: '3 month challenge', completedCount: 1, bestLabel: '100' },
    { title: 'Mains', lengthLabel: null, bestLabel: '10', totalLabel: '19 days' },
    { title: '6 month challenge', lengthLabel: '6 month challenge', bestLabel: '0' },
  ]);
  expect(groups[1]!.rows.map(({ run }) => run.goal)).toEqual(['Mains', 'mains ']);
  expect(groupRunHistory([])).toEqual([]);
});
