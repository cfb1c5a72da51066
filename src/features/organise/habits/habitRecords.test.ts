/*
 * Checks the figures drawn from a habit's creation day and its ticks: streaks, the share since the
 * start, the daily series with its averages and perfect days, and the counts by month. `habit`
 * builds most of the fixtures from day numbers, which `march` turns into day keys. The current day
 * is passed in as an argument, so the results don't depend on the clock.
 */
import type { Habit } from '../../../api/shapes/organisers';
import { currentStreakOf } from '../../../organisers/habits';
import {
  allTimeCompletion,
  averageOf,
  completionByMonth,
  dailyCompletionSeries,
  perfectDaysOf,
  sortHabits,
  startText,
  streakSummaryOf,
  toHabitDay,
} from './habitRecords';

/** A habit that was created in March 2024, and ticked on some days of that month. */
const habit = (madeOn: number, ticked: number[], more: Partial<Habit> = {}): Habit => ({
  _id: `h${madeOn}`,
  title: 'Run',
  habitType: 'good',
  createdAt: `${march(madeOn)}T06:00:00.000Z`,
  completedDates: ticked.map(march),
  ...more,
});
const march = (day: number) => `2024-03-${String(day).padStart(2, '0')}`;
const unknownStart = { createdAt: undefined as never };

// The timestamp at 20:00 UTC falls on 6 March only in a zone at least four hours ahead, so this
// table depends on the zone in which the tests run.
test.each([
  ['2024-03-05', '2024-03-05'],
  [' 2024-03-05 ', '2024-03-05'],
  // The evening in UTC is the next morning here.
  ['2024-03-05T20:00:00Z', '2024-03-06'],
  ['yesterday', null],
  ['', null],
  [null, null],
  [20240305, null],
])('%j is the day %s', (value, day) => expect(toHabitDay(value)).toBe(day));

// On day 7 the run of 5 and 6 still stands, as day 7 can yet be ticked; on day 8 the missed day 7
// has ended it. The last row shows that order and duplicates don't matter: 4, 5 and 6 are three
// days.
test.each([
  // ticked, today, current, days, best
  [[], 6, 0, 0, 0],
  [[6], 6, 1, 1, 1],
  [[1, 2, 3, 5, 6], 6, 2, 5, 3],
  [[1, 2, 3, 5, 6], 7, 2, 5, 3],
  [[1, 2, 3, 5, 6], 8, 0, 5, 3],
  [[6, 5, 5, 6, 4], 6, 3, 3, 3],
])('ticked on %j, on day %d: %d in a row now, %d days, at best %d', (ticked, today, ...figures) => {
  const own = habit(1, ticked);
  const { total, streak } = streakSummaryOf(own);
  expect([currentStreakOf(own, march(today)), total, streak]).toEqual(figures);
});

test('a streak continues over the end of a month; the summary has the first and the last day', () => {
  // Out of order on purpose: the first and the last day must come from sorted days. 2024 is a leap
  // year, so the three are in a row.
  const completedDates = ['2024-03-01', '2024-02-28', '2024-02-29'];
  const own = habit(1, [], { completedDates });
  expect(currentStreakOf(own, '2024-03-02')).toBe(3);
  expect(streakSummaryOf(own)).toMatchObject({ first: '2024-02-28', last: '2024-03-01' });
  const without = habit(1, [], { completedDates: undefined as never });
  expect(streakSummaryOf(without)).toEqual({ total: 0, streak: 0, first: null, last: null });
});

// Today enters the total once it is ticked. A habit made today therefore has 0 of 0 days, then 1
// of 1. For the half, 27 February to 5 March are 8 days, and 1 of 8 is 12.5%, which becomes 13.
test.each([
  ['made today', habit(6, []), [0, 0, 0]],
  ['made and ticked today', habit(6, [6]), [100, 1, 1]],
  ['three of four days', habit(3, [3, 4, 6]), [75, 3, 4]],
  ['each day until now', habit(1, [1, 2, 3, 4, 5]), [100, 5, 5]],
  ['a half goes up', habit(1, [2], { createdAt: '2024-02-27T06:00:00Z' }), [13, 1, 8]],
  ['ticked twice, before the start and after today', habit(4, [2, 5, 5, 9]), [50, 1, 2]],
  ['an evening in UTC', habit(5, [], { completedDates: ['2024-03-05T20:00:00Z'] }), [50, 1, 2]],
  ['without a start', habit(1, [5, 6], unknownStart), [0, 0, 0]],
])('done since the start, on the 6th: %s', (_, own, [pct, done, total]) => {
  expect(allTimeCompletion(own, march(6))).toEqual({ pct, done, total });
});

describe('the daily series', () => {
  const shares = (habits: Habit[]) =>
    dailyCompletionSeries(habits, 3, march(6)).map((day) => [day.pct, day.goodPct, day.badPct]);

  test('counts the habits that existed on each day, good and bad ones separately', () => {
    const bad = { habitType: 'bad' } as const;
    const habits = [
      habit(5, [4, 5, 6]),
      habit(5, [6]),
      habit(6, [6], bad),
      habit(1, [4], unknownStart),
    ];
    // The rows are 4, 5 and 6 March. The tick on the 4th comes before its habit was made and
    // doesn't count, nor does the habit without a start on any day. On the 5th, one of two is
    // done.
    expect(shares(habits)).toEqual([
      [null, null, null],
      [50, 50, null],
      [100, 100, 100],
    ]);
    expect(dailyCompletionSeries(habits, 3, march(1))[0]!.dateStr).toBe('2024-02-28');
  });

  test('has an average of its rounded shares, and none without any', () => {
    const habits = [habit(5, [5, 6]), habit(5, [6]), habit(6, [])];
    expect(shares(habits).map(([pct]) => pct)).toEqual([null, 50, 67]);
    // The shares 50 and 67 have a mean of 58.5, which becomes 59. Unrounded, 66.67 would lead to
    // 58.
    expect(averageOf(dailyCompletionSeries(habits, 31, march(6)), 30)).toBe(59);
    expect(averageOf(dailyCompletionSeries([habit(6, [])], 31, march(6)), 30)).toBeNull();
    expect(
      averageOf(dailyCompletionSeries([habit(1, [5], unknownStart)], 31, march(6)), 30),
    ).toBeNull();
  });
});

test.each([
  // ticked today of two habits, its share, the average after days of 100%, after days of 50%
  [0, null, 100, 50],
  [1, 50, 100, 50],
  [2, 100, 100, 56],
])(
  'with %d ticked today, that is %s: it can only raise an average',
  (ticked, share, ...averages) => {
    const before = [1, 2, 3, 4, 5, 6, 7, 8, 9];
    // Ticks today, the 10th, for the first `ticked` of the two habits.
    const own = (at: number, days: number[]) => habit(1, at < ticked ? [...days, 10] : days);
    const seriesOf = (first: number[], second: number[]) =>
      dailyCompletionSeries([own(0, first), own(1, second)], 10, march(10));
    expect(seriesOf(before, before).at(-1)!.pct).toBe(share);
    const both = [seriesOf(before, before), seriesOf(before, [])];
    // After nine days of 50%, a full today gives (8 × 50 + 100) / 9, rounded to 56. After days of
    // 100%, a half-done today would lower the mean, so the nine days up to yesterday are used.
    expect(both.map((series) => averageOf(series, 9))).toEqual(averages);
  },
);

test.each([
  // ticked up to yesterday, the 9th; the average of three days and how many were perfect: before and after today's tick
  [
    [7, 8, 9],
    [100, 3],
    [100, 3],
  ],
  [
    [7, 9],
    [67, 2],
    [67, 2],
  ],
  [
    [7, 8],
    [67, 2],
    [67, 2],
  ],
  [
    [8, 9],
    [67, 2],
    [100, 3],
  ],
  [[7], [33, 1], [33, 1]],
])('ticked on %j: three days are three in the morning, too', (ticked, morning, evening) => {
  const figuresOf = (days: number[]) => {
    // One day more than the three that are averaged, so that the window can be 7 to 9 or 8 to 10
    // March. Ticked on 8 and 9, the first has two perfect days and the second, after today's tick,
    // three.
    const series = dailyCompletionSeries([habit(1, days)], 4, march(10));
    return [averageOf(series, 3), perfectDaysOf(series, 3)];
  };
  expect([figuresOf(ticked), figuresOf([...ticked, 10])]).toEqual([morning, evening]);
});

// The habit begins on 28 February, so January has no days and February two. On 6 March, that month
// has five days, or six once today is ticked; April hasn't begun and has none.
test.each([
  ['2024-03-06', [], '0/0 0/2 0/5 0/0'],
  ['2024-03-06', ['2024-02-28', '2024-03-06'], '0/0 1/2 1/6 0/0'],
  ['2024-05-01', ['2024-03-31', '2024-04-30'], '0/0 0/2 1/31 1/30'],
])('by month on %s, ticked on %j: %s', (today, completedDates, text) => {
  const own = habit(1, [], { createdAt: '2024-02-28T06:00:00Z', completedDates });
  const months = ['2024-01-01', '2024-02-01', '2024-03-01', '2024-04-01'];
  const byMonth = completionByMonth(own, months, today);
  expect(byMonth.map(({ done, total }) => `${done}/${total}`).join(' ')).toBe(text);
});

test('good habits come before bad ones, the newest first, those without a start last', () => {
  const list = [
    habit(9, [], { _id: 'bad', habitType: 'bad' }),
    habit(1, [], { _id: 'undated', ...unknownStart }),
    habit(2, [], { _id: 'old' }),
    habit(3, [], { _id: 'of no type', habitType: '' as never }),
  ];
  // The bad one is the newest and still comes last, and an empty type counts as good.
  expect(sortHabits(list).map(({ _id }) => _id)).toEqual(['of no type', 'old', 'undated', 'bad']);
  // The list is still in its first order here, so sorting must work on a copy.
  expect(list.map(startText)).toEqual(['Mar 9, 2024', '—', 'Mar 2, 2024', 'Mar 3, 2024']);
});
