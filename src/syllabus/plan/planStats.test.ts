import { item, planOf, tick, unit } from '../../../jest/samplePlan';
import { buildInsights } from './planInsights';
import { buildCompletionIndex, buildStudiedSet, doneDateOf, isUnitDone } from './planUnits';
import {
  computePlanStats,
  computeVelocity,
  groupByDate,
  projectFinishDate,
  subjectBreakdown,
} from './planStats';
import { buildStudyHistory } from './studyHistory';

const TODAY = '2026-12-24'; // a Thursday

beforeEach(() => jest.useFakeTimers({ now: new Date(`${TODAY}T12:00`) }));
afterEach(() => jest.useRealTimers());

test('a tick of the subject or the chapter finishes all below it; the most specific one dates it', () => {
  const ticks = [
    tick(unit('Rights'), '2026-12-05', 'topic'),
    tick(unit('Rights'), '2026-12-20'),
    tick(unit('Rights'), '2026-12-22'),
    tick(unit('Taxes', 'Economy'), '2026-12-07', 'subject'),
  ];
  const studied = buildStudiedSet(ticks);
  const days = buildCompletionIndex(ticks);
  const dates = [unit('Rights'), unit('Duties'), unit('Budget', 'Economy'), unit('X', 'History')];
  expect(dates.map((each) => isUnitDone(each, studied))).toEqual([true, true, true, false]);
  expect(dates.map((each) => doneDateOf(each, days))).toEqual([
    '2026-12-20',
    '2026-12-05',
    '2026-12-07',
    null,
  ]);
});

const three = planOf({
  startDate: '2026-12-23',
  endDate: '2026-12-27',
  items: [item('a', '2026-12-23', 2), item('b', TODAY), item('c', '2026-12-25', 3)],
});

test.each([
  // done; status, percent, behind and ahead
  ['', 'behind', 0, 2, 0],
  ['b c', 'behind', 67, 2, 1],
  ['a', 'on-track', 33, 0, 0],
  ['a b', 'on-track', 50, 0, 0],
  ['a c', 'ahead', 83, 0, 2],
])('with "%s" done the plan is %s', (done, status, percent, behindWeight, aheadWeight) => {
  const ticks = done.split(' ').map((title) => tick(unit(title), TODAY));
  const stats = computePlanStats(three, buildStudiedSet(ticks));
  expect(stats).toMatchObject({ status, percent, behindWeight, aheadWeight });
});

test('what is left is measured by the study days that are left', () => {
  expect(computePlanStats(three, new Set())).toMatchObject({
    remainingStudyDays: 4,
    requiredPerDay: 1.5,
    daysToDeadline: 3,
    infeasible: false,
  });
  expect(computePlanStats(three, new Set(), '2026-12-29')).toMatchObject({
    remainingStudyDays: 0,
    requiredPerDay: 6,
    daysToDeadline: -2,
    infeasible: true,
  });
});

test('a deadline still fits whoever keeps to the plan, though its days are uneven', () => {
  const items = [item('a', '2026-12-23', 2), item('b', TODAY, 2), item('c', TODAY, 2)];
  const plan = planOf({ startDate: '2026-12-23', endDate: TODAY, dailyCapacity: 3, items });
  const kept = buildStudiedSet([tick(unit('a'), '2026-12-23')]);
  expect(computePlanStats(plan, kept).infeasible).toBe(false);
  expect(computePlanStats(plan, new Set()).infeasible).toBe(true);
});

test('the pace counts ticks of single subtopics only, over the days that are asked for', () => {
  const velocity = (days: number, ...ticks: ReturnType<typeof tick>[]) =>
    computeVelocity(three, ticks, days);
  expect(velocity(1, tick(unit('a'), TODAY))).toBe(2);
  expect(velocity(14, tick(unit('a'), '2026-12-10'), tick(unit('c'), TODAY))).toBeCloseTo(5 / 14);
  expect(velocity(14, tick(unit('a'), '2026-12-09'))).toBeNull();
  expect(velocity(14, tick(unit('a'), TODAY, 'subject'))).toBeNull();
  expect(projectFinishDate({ remainingWeight: 3 }, 0.5)).toBe('2026-12-30');
  expect(projectFinishDate({ remainingWeight: 3 }, 0.000_01)).toBe('2036-12-21');
  expect(projectFinishDate({ remainingWeight: 0 }, 1)).toBeNull();
  expect(projectFinishDate({ remainingWeight: 3 }, null)).toBeNull();
});

test('items are grouped by day and by subject', () => {
  const items = [
    item('Budget', '2026-12-26', 2, 'Economy'),
    item('a', '2026-12-25'),
    item('Taxes', '2026-12-25', 3, 'Economy'),
  ];
  const studied = buildStudiedSet([tick(unit('a'), TODAY)]);
  expect(groupByDate(items, studied)).toMatchObject([
    { date: '2026-12-25', weight: 4, doneCount: 1, allDone: false },
    { date: '2026-12-26', weight: 2, doneCount: 0, allDone: false },
  ]);
  expect(subjectBreakdown({ items }, studied)).toMatchObject([
    { mainTopic: 'Economy', total: 2, done: 0, lastDate: '2026-12-26', percent: 0 },
    { mainTopic: 'Polity', total: 1, done: 1, lastDate: '2026-12-25', percent: 100 },
  ]);
});

// Mon 14th to Thu 24th; the 20th is a Sunday, on which nothing is planned.
const fortnight = planOf({
  startDate: '2026-12-14',
  endDate: '2026-12-27',
  offDays: [0],
  weighting: 'count',
  items: ['14', '15', '16', '17', '18', '19', '21', '22', '23', '24'].flatMap((day) => [
    item(`${day}a`, `2026-12-${day}`),
    item(`${day}b`, `2026-12-${day}`),
  ]),
});
const historyOf = (ticks: ReturnType<typeof tick>[]) =>
  buildStudyHistory(fortnight, ticks, buildStudiedSet(ticks));

test('a day is judged by what was planned for it, whenever it was done', () => {
  const history = historyOf([
    tick(unit('14a'), '2026-12-14'),
    tick(unit('14b'), '2026-12-16'),
    tick(unit('15a'), '2026-12-14'),
    tick(unit('15b'), '2026-12-14'),
    tick(unit('17a'), '2026-12-20'),
    tick(unit('24a'), TODAY),
  ]);
  const days = history.days.map(({ date, status, doneCount, onTimeCount, studiedCount }) =>
    [date.slice(8), status, doneCount, onTimeCount, studiedCount].join(' '),
  );
  expect(days).toEqual([
    '14 cleared 2 1 3',
    '15 cleared 2 2 0',
    '16 missed 0 0 1',
    '17 partial 1 0 0',
    '18 missed 0 0 0',
    '19 missed 0 0 0',
    '20 bonus 0 0 1',
    '21 missed 0 0 0',
    '22 missed 0 0 0',
    '23 missed 0 0 0',
    '24 partial 1 1 1',
  ]);
  expect(history).toMatchObject({
    studyDaysElapsed: 9,
    clearedDays: 2,
    activeDays: 3,
    bestStreak: 3,
    currentStreak: 0,
    missedStreak: 6,
    clearRate: 22,
    showUpRate: 33,
    bestWeekday: { dow: 1, count: 3 },
  });
});

test('the record speaks: of what is missed before what went well', () => {
  const texts = (ticks: ReturnType<typeof tick>[], finish: string | null = null) => {
    const stats = computePlanStats(fortnight, buildStudiedSet(ticks));
    return buildInsights(fortnight, stats, historyOf(ticks), finish).map(
      ({ tone, text }) => `${tone}: ${text}`,
    );
  };
  const onTime = fortnight.items.slice(0, 18).map((each) => tick(each, each.plannedDate));
  expect(texts(onTime)).toEqual([
    "good: 9-day streak — you've studied on every scheduled day since Dec 14.",
    "good: You're running ahead — 2.0 subtopics/day against the 0.7 the plan asks for. You could pull the deadline in.",
    'good: You cleared 100% of your study days. This daily load fits you.',
    'info: You get the most done on Mondays. Put your heaviest chapters there.',
  ]);
  const inAdvance = fortnight.items.map((each) => tick(each, '2026-12-14'));
  expect(texts(inAdvance).join(' ')).not.toContain('Rebalance');
  expect(texts(onTime.slice(0, 4), '2027-01-05')).toEqual([
    "bad: You haven't studied for 7 scheduled days in a row. Rebalance to fold that work back in before it snowballs.",
    "bad: You're actually doing 0.4 subtopics/day, but the plan needs 5.3. At your real pace this won't finish on time.",
    'bad: You fully cleared only 22% of your study days (2/9). The daily load is probably too heavy — extend the deadline or cut a subject.',
    "bad: At your current rate you'll finish around Jan 5 — 9 days past your deadline.",
  ]);
});

test.each([
  ['2026-12-26', 'Your plan starts on Dec 26.'],
  [TODAY, 'Your plan starts today.'],
  ['2026-12-20', 'Your plan is dated from Dec 20.'],
])('a plan from %s without a past day only says so', (startDate, opening) => {
  const plan = planOf({ startDate, items: [item('a', '2026-12-27')] });
  const history = buildStudyHistory(plan, [], new Set());
  const stats = computePlanStats(plan, new Set());
  expect(buildInsights(plan, stats, history, null)).toEqual([
    { tone: 'info', text: `${opening} Tick items off as you study them and this will fill in.` },
  ]);
});
