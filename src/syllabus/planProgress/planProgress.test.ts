import { item, planOf, subjectOf, tick, unit } from '../../../jest/samplePlan';
import type { DailyProgressRow } from '../../api/shapes/profile';
import { addDays } from '../../core/dates';
import { buildStudiedSet } from '../plan/planUnits';
import {
  buildPlanProgress,
  measurePlan,
  planProgressWindowDays,
  type PlanMeasurement,
  type PlanRecords,
} from './planProgress';
import { planProgressHeadline } from './planProgressHeadline';
import { countActive } from './progressValues';
import { buildQuestionCountIndex } from './questionCounts';
import type { RequestedRange } from './shownRange';

const TODAY = '2026-12-24'; // a Thursday

const answersOn = (date: string, totalCorrect: number, totalWrong = 0): DailyProgressRow => ({
  date,
  totalQuestions: totalCorrect + totalWrong,
  newQuestions: totalCorrect,
  totalCorrect,
  totalWrong,
  totalUnattempted: 1,
});

// Mon 21st to Sat 26th; the 23rd is free.
const week = planOf({
  startDate: '2026-12-21',
  endDate: '2026-12-26',
  offDays: [3],
  items: [
    item('a', '2026-12-21'),
    item('b', '2026-12-22'),
    item('c', '2026-12-22'),
    item('d', TODAY),
    item('e', '2026-12-25'),
    item('f', '2026-12-26'),
  ],
});

function progressOf(
  ticks: ReturnType<typeof tick>[] = [],
  more: Partial<PlanRecords> & RequestedRange & { maxPoints?: number } = {},
): PlanMeasurement {
  const measured = measurePlan({
    plan: week,
    studiedSet: buildStudiedSet(ticks),
    progressItems: ticks,
    dailyDays: [],
    today: TODAY,
    ...more,
  });
  const progress = buildPlanProgress(measured, more, more.maxPoints);
  if (!progress.hasPlan) throw new Error('There is a plan');
  return progress;
}

const column = <Field extends keyof PlanMeasurement['points'][number]>(
  { points }: PlanMeasurement,
  field: Field,
) => points.map((point) => point[field]);

test('topics add up by the day on which they were done, held between the start and today', () => {
  const progress = progressOf([
    tick(unit('a'), '2026-12-01'),
    { ...tick(unit('f'), TODAY), createdAt: undefined },
    tick(unit('b'), '2026-12-22'),
    tick(unit('e'), '2026-12-25'), // the clock was ahead
  ]);
  expect(column(progress, 'plannedTopics')).toEqual([1, 3, 3, 4, 5, 6]);
  expect(column(progress, 'dayPlannedTopics')).toEqual([1, 2, 0, 1, 1, 1]);
  expect(column(progress, 'doneTopics')).toEqual([2, 3, 3, 4, null, null]);
  expect(column(progress, 'dayDoneTopics')).toEqual([2, 1, 0, 1, null, null]);
  expect(progress).toMatchObject({
    status: 'behind',
    topics: { total: 6, done: 4, remaining: 2, expected: 4, delta: -1, due: 3, adherencePct: 67 },
  });
});

test.each([
  // What is open today isn't due yet.
  ['abc', 3, 100],
  ['abcd', 4, 100],
  ['ab', 3, 67],
  ['', 3, 0],
  // Work on later days doesn't make up for what is late.
  ['abef', 3, 67],
  ['abcdef', 4, 100],
])('with "%s" done, of %d chapters due %d%% are cleared', (done, due, adherencePct) => {
  const ticks = [...done].map((title) => tick(unit(title), TODAY));
  expect(progressOf(ticks).topics).toMatchObject({ due, adherencePct });
});

test('days before the first known answers have neither answers nor a goal', () => {
  const dailyDays = [
    answersOn(TODAY, 3, 1),
    answersOn('2026-12-22', 1),
    answersOn('2026-12-22', 5, 5),
  ];
  const progress = progressOf([], { dailyDays, questionTarget: 7.5 });
  expect(column(progress, 'targetQuestions')).toEqual([null, 8, 8, 16, 24, 32]);
  expect(column(progress, 'dayTargetQuestions')).toEqual([null, 8, 0, 8, 8, 8]);
  expect(column(progress, 'solvedQuestions')).toEqual([null, 10, 10, 14, null, null]);
  expect(column(progress, 'daySolvedQuestions')).toEqual([null, 10, 0, 4, null, null]);
  expect(column(progress, 'seenQuestions')).toEqual([null, 11, 11, 16, null, null]);
  expect(progress.questions).toEqual({
    basis: 'goal',
    perDayTarget: 8,
    planTarget: 32,
    target: 16,
    solved: 14,
    unique: 8,
    correct: 8,
    wrong: 6,
    skipped: 2,
    repeats: 6,
    seen: 16,
    answered: 14,
    accuracy: 57,
    delta: -2,
    donePct: 100,
    uniqueDonePct: 100,
    studyDays: 5,
    partial: true,
    from: '2026-12-22',
  });
});

test.each([
  // Answered yesterday and today, at a goal of ten a day since yesterday.
  ['in the morning', [10, 0], 100],
  ['the morning after a day off', [0, 0], 0],
  ['in the evening, with half of today done', [10, 5], 100],
  ['in the evening, with some of yesterday late', [5, 3], 80],
  ['after more than the goal', [10, 20], 150],
])('how much of the questions due is solved %s', (_, [yesterday, today], donePct) => {
  const dailyDays = [answersOn('2026-12-23', yesterday!), answersOn(TODAY, today!)];
  const plan = { ...week, startDate: '2026-12-23', offDays: [] };
  const { questions } = progressOf([], { plan, dailyDays, questionTarget: 10 });
  expect(questions).toMatchObject({ target: 20, donePct });
});

test("chapters bring their questions on their day, found by identifier or by the title's meaning", () => {
  const subject = subjectOf('Polity', 'Constitution', { a: 10, 'B &amp; C ': 20 });
  const questionCounts = buildQuestionCountIndex({ subject: [subject], exam: [] });
  const plan = planOf({
    startDate: '2026-12-23',
    endDate: '2026-12-25',
    items: [
      // Renamed since.
      { ...item('old', '2026-12-23'), subTopicId: 'id of a' },
      { ...item('B & C', '2026-12-25'), subTopicId: null },
      item('gone', '2026-12-25'),
    ],
  });
  const dailyDays = [answersOn(TODAY, 5)];
  const progress = progressOf([], { plan, questionCounts, questionTarget: 50, dailyDays });
  expect(column(progress, 'targetQuestions')).toEqual([10, 10, 30]);
  expect(progress.questions).toMatchObject({ basis: 'syllabus', target: 10, planTarget: 30 });

  const none = buildQuestionCountIndex(undefined);
  expect(progressOf([], { questionCounts: none, questionTarget: 5 }).questions).toMatchObject({
    basis: 'goal',
    target: 15,
  });
});

test('before the start nothing is due, and the whole plan is shown', () => {
  const early = { today: '2026-12-19', questionTarget: 5, rangeDays: 30 };
  expect(progressOf([], early)).toMatchObject({
    status: 'on-track',
    topics: { expected: 0, due: 0 },
    questions: { target: 0, donePct: null, planTarget: 25 },
    range: { isFull: true, overrunDays: 0 },
  });
  expect(progressOf([tick(unit('a'), '2026-12-18')], early).status).toBe('ahead');
});

// A plan from the 1st to the 20th, which has passed.
const past = planOf({ endDate: '2026-12-20', items: [item('a', '2026-12-01')] });
const full = ['2026-12-01', '2026-12-20'];

test.each([
  ['the full plan', past, {}, full],
  ['the last days', past, { rangeDays: 10 }, ['2026-12-15', '2026-12-20']],
  ['more days than there are', past, { rangeDays: 90 }, full],
  ['too few days', past, { rangeDays: 5 }, ['2026-12-01', TODAY]],
  ['days up to today', week, { rangeDays: 3 }, ['2026-12-22', TODAY]],
  ['from a day', past, { rangeFrom: '2026-12-10' }, ['2026-12-10', '2026-12-20']],
  ['beyond both ends', past, { rangeFrom: '2025-01-01', rangeTo: '2027-01-01' }, [full[0], TODAY]],
  ['a single day', past, { rangeFrom: '2026-12-10', rangeTo: '2026-12-02' }, [full[0], TODAY]],
])('shows %s', (_name, plan, requested, [from, to]) => {
  const { range, days, points, dayCount } = progressOf([], { plan, ...requested });
  expect(range).toMatchObject({ from, to, isFull: from === full[0] && to === full[1] });
  expect([points[0]!.date, points.at(-1)!.date]).toEqual([from, to]);
  expect(points).toHaveLength(days.length);
  expect([dayCount, range.overrunDays]).toEqual(plan === past ? [20, 4] : [6, 0]);
});

test('ten years are thinned to few points, which lose nothing', () => {
  const startDate = addDays(TODAY, -1000);
  const plan = planOf({
    startDate,
    endDate: addDays(startDate, 3650),
    items: Array.from({ length: 3651 }, (_, day) => item(`${day}`, addDays(startDate, day))),
  });
  const dailyDays = [answersOn(addDays(TODAY, -3), 2), answersOn(TODAY, 3)];
  const { days, points, dayCount } = progressOf([], { plan, maxPoints: 120, dailyDays });
  const covered = points.map(({ daysCovered }) => daysCovered);
  // Every 31st day, plus today and the last day.
  expect([dayCount, points.length, covered.slice(0, 3)]).toEqual([3651, 120, [1, 31, 31]]);
  const now = points.findIndex(({ isToday }) => isToday);
  expect(points[now]).toMatchObject({
    date: TODAY,
    daysCovered: 8,
    plannedTopics: 1001,
    dayPlannedTopics: 8,
    solvedQuestions: 5,
    daySolvedQuestions: 5,
  });
  expect(points[now - 1]).toMatchObject({ daySolvedQuestions: null });
  expect(points[now + 1]).toMatchObject({ dayPlannedTopics: 23, daySolvedQuestions: null });
  expect(points.reduce((sum, { dayPlannedTopics }) => sum + dayPlannedTopics, 0)).toBe(3651);
  // Each day counts by itself, and today only once there was any work.
  const activeOf = (metric: 'topics' | 'questions') =>
    countActive(days, { metric, view: 'daily' }, TODAY);
  expect(activeOf('questions')).toEqual({ total: 4, active: 2 });
  expect(activeOf('topics')).toEqual({ total: 1000, active: 0 });
});

test.each([
  ['none', null],
  ['one without items', planOf({ items: [] })],
  ['one without a start', { ...week, startDate: '' }],
  ['one that ends before its start', planOf({ startDate: '2027-02-01', items: week.items })],
  ['one of more than ten years', { ...week, endDate: '2036-12-20' }],
  ['one with a date that is none', { ...week, startDate: 'soon' }],
])('of plans, %s has no progress', (_name, plan) => {
  const given = { plan, studiedSet: buildStudiedSet([]), progressItems: [], dailyDays: [] };
  const progress = buildPlanProgress(measurePlan({ ...given, today: TODAY }), {});
  expect(progress).toMatchObject({ hasPlan: false, points: [], topics: null });
  expect(planProgressHeadline(progress)).toBe('');
});

test.each([
  // Today's chapters aren't late before tomorrow.
  ['abc', [], 'Exactly on plan — 3 of 6 topics done.'],
  ['abde', [], "You're 1 topic behind — the plan wanted 3 by yesterday, you've done 2 of them."],
  ['abcdef', [], 'Whole plan covered — every planned topic is ticked off.'],
  ['abcde', [], "You're 1 topic ahead — the plan wanted 4 by today, you've done 5."],
  ['abcd', [], 'Exactly on plan — 4 of 6 topics done.'],
  ['abcd', [answersOn(TODAY, 3, 1)], 'Exactly on plan — 4 of 6 topics done at 75% accuracy.'],
])('with "%s" done and answers %j: %s', (done, dailyDays, headline) => {
  const ticks = [...done].map((title) => tick(unit(title), TODAY));
  expect(planProgressHeadline(progressOf(ticks, { dailyDays }))).toBe(headline);
});

test.each([
  ['', 45],
  ['2027-02-01', 45],
  ['2026-12-01', 45],
  ['2026-11-01', 54],
  ['2020-01-01', 800],
])('a plan from "%s" asks for the answers of %i days', (startDate, days) => {
  expect(planProgressWindowDays({ ...week, startDate }, TODAY)).toBe(days);
});
