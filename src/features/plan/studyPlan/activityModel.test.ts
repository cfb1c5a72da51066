import type { DailyProgressRow } from '../../../api/shapes/profile';
import { addDays } from '../../../core/dates';
import { buildActivityModel, type ActivityRange, type WeekView } from './activityModel';

/** A Thursday. */
const TODAY = '2026-12-24';

/** One row for each day up to today; three of four answers are right. */
const rowsOf = (counts: number[]): DailyProgressRow[] =>
  counts.map((count, index) => ({
    date: addDays(TODAY, index + 1 - counts.length),
    totalQuestions: count,
    newQuestions: 0,
    totalCorrect: Math.round(count * 0.75),
    totalWrong: count - Math.round(count * 0.75),
    totalUnattempted: 0,
  }));
const days = (count: number, each = 0) => Array.from({ length: count }, () => each);

const modelOf = (
  counts: number[],
  range: ActivityRange,
  weekView: WeekView = 'rolling',
  isFullTimeline = false,
) => buildActivityModel(rowsOf(counts), range, weekView, isFullTimeline, TODAY);

test('six good days before today', () => {
  const model = modelOf([...days(23), ...days(6, 20), 0], 'week');
  expect(model).toMatchObject({
    weekSummary: {
      correct: 90,
      wrong: 30,
      accuracyPct: 75,
      activeDaysBadgeShort: '6/7',
      accuracyBadgeLabel: 'Week accuracy',
      // Today is still open.
      streak: 6,
    },
    periodComparison: { priorTotal: 0, delta: 120, label: 'vs prior 7 days' },
    activityTitles: { title: 'Last 7 days' },
  });
  expect(model.weekDays[6]).toMatchObject({
    date: TODAY,
    label: 'Thu',
    dayOfMonth: '24',
    isToday: true,
    isBest: false,
    heightPct: 0,
  });
});

test.each<[string, number[], ActivityRange, WeekView, string | null]>([
  ['the morning after seven days of practice', [...days(7, 5), 0], 'week', 'rolling', '7/7'],
  ['its evening', days(8, 5), 'week', 'rolling', '7/7'],
  ['a week with a day off', [...days(25, 5), 0, 5, 5, 0], 'week', 'rolling', '6/7'],
  ['the second morning of a new account', [...days(28), 5, 0], 'week', 'rolling', '1/7'],
  // Monday to Thursday.
  ['the calendar week, in the morning', [...days(30, 5), 0], 'week', 'calendar', '3/3'],
  ['a month, in the morning', [...days(61, 5), 0], 'month', 'rolling', '30/30'],
  ['today, which is still open', [5, 0], 'day', 'rolling', null],
  ['today, once something is answered', [0, 5], 'day', 'rolling', '1/1'],
  ['a year with one of them', [...days(28), 5, 0], 'year', 'rolling', '1 active day'],
])('active days of those that can be judged: %s', (_, counts, range, weekView, badge) => {
  expect(modelOf(counts, range, weekView).weekSummary?.activeDaysBadgeShort).toBe(badge);
});

test('a streak ends today and may be longer than the range', () => {
  const streakOf = (counts: number[], range: ActivityRange) => modelOf(counts, range).weekSummary;
  expect(streakOf([0, ...days(10, 1)], 'week')).toMatchObject({ streak: 10, streakText: '10' });
  // The streak may have begun before the first known day.
  expect(streakOf(days(30, 1), 'week')).toMatchObject({ streak: 30, streakText: '30+' });
  expect(streakOf(days(500, 1), 'year')).toMatchObject({ streak: 400, streakText: '400+' });
});

test('a low bar can still be seen, and equal ones are both the best', () => {
  const { weekDays } = modelOf([200, 1, 0, 200, 50, 0, 0], 'week');
  expect(weekDays.map(({ heightPct }) => heightPct)).toEqual([100, 12, 0, 100, 25, 0, 0]);
  expect(weekDays.map(({ isBest }) => isBest).slice(0, 4)).toEqual([true, false, false, true]);
});

test.each<[string, number[], ActivityRange, WeekView, object | null]>([
  ['today, which is still open', [5, 3], 'day', 'rolling', null],
  ['today, once it has more', [5, 8], 'day', 'rolling', { priorTotal: 5, delta: 3 }],
  ['today without a row', [], 'day', 'rolling', null],
  ['too few days for a second week', days(13, 1), 'week', 'rolling', null],
  // Monday to Thursday against as many days.
  ['the calendar week', days(14, 1), 'week', 'calendar', { priorTotal: 4, delta: 0 }],
  ['its morning', [...days(13, 2), 0], 'week', 'calendar', { priorTotal: 6, delta: 0 }],
  ['seven days, in the morning', [...days(29, 2), 0], 'week', 'rolling', { delta: 0 }],
  ['too few days for a second month', days(59, 1), 'month', 'rolling', null],
  [
    'the month',
    [...days(30, 1), ...days(30, 3)],
    'month',
    'rolling',
    { priorTotal: 30, delta: 60 },
  ],
  // January to Christmas Eve against the same days.
  ['the year', days(800, 1), 'year', 'rolling', { priorTotal: 358, delta: 0 }],
  ['all time', days(800, 1), 'all', 'rolling', { priorTotal: 358, delta: 0 }],
  ['all time, in its second year', days(365, 1), 'all', 'rolling', null],
])('against what came before: %s', (_, counts, range, weekView, comparison) => {
  const { periodComparison } = modelOf(counts, range, weekView);
  if (comparison) expect(periodComparison).toMatchObject(comparison);
  else expect(periodComparison).toBeNull();
});

test('the calendar week runs from Monday to Sunday, on a Sunday too', () => {
  const datesOn = (today: string) =>
    buildActivityModel(rowsOf([1]), 'week', 'calendar', false, today).weekDays.map(
      ({ date }) => date,
    );
  const week = datesOn(TODAY);
  expect([week[0], week[6]]).toEqual(['2026-12-21', '2026-12-27']);
  expect(datesOn('2026-12-27')).toEqual(week);
  expect(datesOn('2026-12-28')).not.toContain('2026-12-27');
});

test('a year has its twelve months, even those without a row', () => {
  const { weekDays, weekSummary } = modelOf(days(30, 2), 'year');
  expect(weekDays).toHaveLength(12);
  expect(weekDays[0]).toMatchObject({ date: '2026-01', totalQuestions: 0 });
  expect(weekDays[11]).toMatchObject({
    date: '2026-12',
    totalQuestions: 48,
    axisParts: { month: 'Dec', year: '2026' },
    label: 'Dec 26',
    isToday: true,
  });
  expect(weekSummary?.activeDaysBadgeShort).toBe('30 active days');
});

test('all time begins with the first activity, unless every month is asked for', () => {
  // From the first of October on; the first answers in December.
  const counts = [...days(61), ...days(24, 1)];
  const trimmed = modelOf(counts, 'all');
  expect(trimmed.weekDays.map(({ date }) => date)).toEqual(['2026-12']);
  expect(trimmed.activityTitles.subtitle).toBe(
    'Monthly totals — 2 empty months at the start are hidden. Turn on "full timeline" to see them.',
  );
  expect(trimmed.allTimeChartMeta).toMatchObject({ trimmedLeading: 2, monthCount: 1 });

  const full = modelOf(counts, 'all', 'rolling', true);
  expect(full.weekDays).toHaveLength(3);
  expect(full.allTimeChartMeta).toEqual({
    trimmedLeading: 0,
    monthCount: 3,
    totalMonthsLoaded: 3,
    spanLine: 'Oct 2026 – Dec 2026',
  });

  // Without any answers the current month stays.
  expect(modelOf(days(60), 'all').weekDays).toHaveLength(1);
});

test('no rows, a kept range that nobody knows, a count that is missing', () => {
  expect(modelOf([], 'week')).toMatchObject({ weekDays: [], weekSummary: null });
  const odd = modelOf(days(30, 1), 'decade' as never);
  expect(odd.weekDays).toHaveLength(7);
  expect(odd.activityTitles).toEqual({ title: 'Activity', subtitle: '' });
  const holed = [{ date: TODAY, totalCorrect: 2, totalWrong: 1 }] as DailyProgressRow[];
  const { weekSummary, weekDays } = buildActivityModel(holed, 'day', 'rolling', false, TODAY);
  expect(weekDays[0]?.totalQuestions).toBe(0);
  expect(weekSummary?.accuracyPct).toBe(66.7);
});
