/*
 * Checks the figures of a plan, the history of its days and the sentences drawn from both, all as
 * of one fixed Thursday. Ticks become a studied set, which computePlanStats and the groupings read
 * together with the planned dates. The later tests share one plan of two chapters a day, whose
 * ticks run through buildStudyHistory and planStandingOf into buildInsights. Expected numbers
 * follow from the small weights and dates, so changing a shared plan shifts the results of several
 * tests.
 */
import { item, planOf, tick, unit } from '../../../jest/samplePlan';
import { buildInsights } from './planInsights';
import { buildCompletionIndex, buildStudiedSet, doneDateOf, isUnitDone } from './planUnits';
import { planStandingOf } from './planStanding';
import { computePlanStats, groupByDate, subjectBreakdown } from './planStats';
import { rebalancePlan } from './rebalance';
import { buildStudyHistory } from './studyHistory';

const TODAY = '2026-12-24'; // a Thursday

// Some calls below pass no date and fall back on the clock, so it has to stand on TODAY. Noon is
// read as local time, which keeps the day the same in any time zone.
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
  // The blank before the subject must not matter: this unit has to match the same ticks as the
  // plain one.
  const corrected = { ...unit('Rights'), mainTopic: ' Polity' };
  const dates = [
    ...[unit('Rights'), corrected, unit('Duties')],
    ...[unit('Budget', 'Economy'), unit('X', 'History')],
  ];
  expect(dates.map((each) => isUnitDone(each, studied))).toEqual([true, true, true, true, false]);
  // Rights has its own ticks, so the chapter's tick of the 5th doesn't date it, and the repeat on
  // the 22nd doesn't move the 20th. Duties has none of its own and takes the date of the chapter's
  // tick, Budget that of its subject's.
  expect(dates.map((each) => doneDateOf(each, days))).toEqual([
    '2026-12-20',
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

// The weights are 2, 1 and 3, so "b c" is 4 of 6, or 67 percent, yet the plan is behind because a
// was due yesterday. With "a c" two chapters are done and two were due by today, which is no lead;
// only the third one makes it 1.
test.each([
  // done; status, percent, weight and chapters behind or ahead
  ['', 'behind', 0, 2, -1],
  ['b c', 'behind', 67, 2, -1],
  ['a', 'on-track', 33, 0, 0],
  ['a b', 'on-track', 50, 0, 0],
  ['a c', 'on-track', 83, 0, 0],
  ['a b c', 'ahead', 100, 0, 1],
])('with "%s" done the plan is %s', (done, status, percent, behindWeight, lead) => {
  const ticks = done.split(' ').map((title) => tick(unit(title), TODAY));
  const stats = computePlanStats(three, buildStudiedSet(ticks));
  expect(stats).toMatchObject({ status, percent, behindWeight, lead });
});

test('a plan and its subjects are done once nothing is left', () => {
  const items = Array.from({ length: 300 }, (_, index) => item(`${index}`, TODAY));
  const plan = planOf({ items });
  // 299 of 300 is 99.67 percent and must show as 99: rounding up would call a plan finished while
  // a chapter is open.
  for (const [left, percent] of [
    [1, 99],
    [0, 100],
  ] as const) {
    const studied = buildStudiedSet(items.slice(left).map((each) => tick(each, TODAY)));
    expect(computePlanStats(plan, studied).percent).toBe(percent);
    expect(subjectBreakdown(plan, studied)).toMatchObject([{ percent }]);
  }
});

// A weight of 6 is left for the 24th to the 27th, 6 / 4 = 1.5 a day. After the deadline no study
// day remains; requiredPerDay then gives the whole rest instead of dividing by zero.
test('what is left is measured by the study days that are left', () => {
  expect(computePlanStats(three, buildStudiedSet([]))).toMatchObject({
    remainingStudyDays: 4,
    requiredPerDay: 1.5,
    daysToDeadline: 3,
    infeasible: false,
  });
  expect(computePlanStats(three, buildStudiedSet([]), '2026-12-29')).toMatchObject({
    remainingStudyDays: 0,
    requiredPerDay: 6,
    daysToDeadline: -2,
    infeasible: true,
  });
});

// Once b is done, nothing is open today, so the remaining 2 + 3 are spread over the three later
// days. With only a done, today still counts: 4 / 4 = 1.
test.each([
  ['nothing is done', '', 4, 1.5],
  ['a chapter of another day is done', 'a', 4, 1],
  ['today is done', 'b', 3, 5 / 3],
])('today is one of the days left until it is full: %s', (_, done, days, perDay) => {
  const studied = buildStudiedSet(done ? [tick(unit(done), TODAY)] : []);
  expect(computePlanStats(three, studied)).toMatchObject({
    remainingStudyDays: days,
    requiredPerDay: perDay,
  });
});

// On the last day a weight of 4 is left against a capacity of 3. That is accepted while nothing is
// late, since the plan itself put both chapters there. With a overdue the exception ends, and 6 >
// 3 makes the plan infeasible.
test('a deadline still fits whoever keeps to the plan, though its days are uneven', () => {
  const items = [item('a', '2026-12-23', 2), item('b', TODAY, 2), item('c', TODAY, 2)];
  const plan = planOf({ startDate: '2026-12-23', endDate: TODAY, dailyCapacity: 3, items });
  const kept = buildStudiedSet([tick(unit('a'), '2026-12-23')]);
  expect(computePlanStats(plan, kept).infeasible).toBe(false);
  expect(computePlanStats(plan, buildStudiedSet([])).infeasible).toBe(true);
});

// The items are deliberately out of order: days must come out sorted, while subjects keep the
// order in which they first appear. The percentage of a subject counts chapters, not weight.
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
  dailyCapacity: 2,
  items: ['14', '15', '16', '17', '18', '19', '21', '22', '23', '24'].flatMap((day) => [
    item(`${day}a`, `2026-12-${day}`),
    item(`${day}b`, `2026-12-${day}`),
  ]),
});
/**
 * The history is tied to `fortnight`: tests that vary the plan change only its standing, not the
 * record of past days.
 */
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
  // After the status come the chapters planned for that day that are done, those of them done by
  // then, and the chapters ticked on that day. So the 14th has 2 done, 1 in time and 3 ticked, as
  // both chapters of the 15th were done early, and the 16th is missed although 14b was ticked on
  // it.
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
  // Nine study days have passed, as today isn't finished: 2 cleared of 9 is 22 percent. Something
  // was ticked on the 14th, 16th, 20th and 24th.
  expect(history).toMatchObject({
    studyDaysElapsed: 9,
    clearedDays: 2,
    activeDays: 4,
    bestStreak: 3,
    currentStreak: 1,
    missedStreak: 0,
    clearRate: 22,
    // Four of eleven days: on the 20th nothing was planned, and yet something was studied.
    showUpRate: 36,
    bestWeekday: { dow: 1, count: 3 },
  });
  // Two chapters on each of two Mondays, Tuesdays and Wednesdays: no day stands out.
  const onTime = fortnight.items.map((each) => tick(each, each.plannedDate));
  expect(historyOf(onTime).bestWeekday).toBeNull();
  // After finishing on the first day, no later day counts as missed.
  const atOnce = fortnight.items.map((each) => tick(each, '2026-12-14'));
  expect(historyOf(atOnce)).toMatchObject({ showUpRate: 100, currentStreak: 9 });
});

// The two shares have different totals. Any tick today adds today to the days studied, 6 of 10,
// but it joins the cleared days only when both its chapters are done. Ticking 19a and 19b late
// clears the 19th instead, so the total stays 9 and one missed day fewer is left.
test.each([
  // Done today; the streak, the days since the last tick, days studied, cleared and missed
  ['nothing', '', 0, 4, '5 of 9', '5 of 9', 4],
  ['one of two', '24a', 1, 0, '6 of 10', '5 of 9', 4],
  ['both', '24a 24b', 1, 0, '6 of 10', '6 of 10', 4],
  ['what was late', '19a 19b', 1, 0, '6 of 10', '6 of 9', 3],
])('what is done today counts today: %s', (_, done, streak, since, studied, cleared, missed) => {
  // Both chapters of the 14th to the 18th are done, which leaves the 19th, 21st, 22nd and 23rd as
  // the four missed days.
  const before = fortnight.items.slice(0, 10).map((each) => tick(each, each.plannedDate));
  const today = done.split(' ').map((title) => tick(unit(title), TODAY));
  const history = historyOf([...before, ...today]);
  const { activeDays, judgedDays, clearedDays, studyDaysElapsed } = history;
  expect(history).toMatchObject({ currentStreak: streak, missedStreak: since, missedDays: missed });
  expect(`${activeDays} of ${judgedDays.length}`).toBe(studied);
  expect(`${clearedDays} of ${studyDaysElapsed}`).toBe(cleared);
});

test('the record speaks: of what is missed before what went well', () => {
  const texts = (ticks: ReturnType<typeof tick>[]) => {
    const standing = planStandingOf(fortnight, ticks, TODAY);
    return buildInsights(fortnight, standing, historyOf(ticks)).map(
      ({ tone, text }) => `${tone}: ${text}`,
    );
  };
  // Everything before today is done. The two chapters left are spread over the 24th to the 26th,
  // as the 27th is a Sunday: 2 / 3 gives the 0.7 in the text.
  const onTime = fortnight.items.slice(0, 18).map((each) => tick(each, each.plannedDate));
  expect(texts(onTime)).toEqual([
    "good: 9-day streak — you've studied on or caught up with every scheduled day since Dec 14.",
    "good: You're running ahead — 2.0 subtopics/day against the 0.7 the plan asks for. You could pull the deadline in.",
    'good: You cleared 100% of your study days. This daily load fits you.',
  ]);
  const inAdvance = fortnight.items.map((each) => tick(each, '2026-12-14'));
  expect(texts(inAdvance).join(' ')).not.toContain('Rebalance');
  expect(texts(inAdvance)).toContain(
    'info: You get the most done on Mondays. Put your heaviest chapters there.',
  );
  // Three chapters in nine study days are a pace of 0.3; the last gap of four days counts in full,
  // being only one longer than the gap before it. The other 17 need 17 / 3 = 5.7 a day, or 51
  // study days at that pace, which end on February 20.
  expect(texts([...onTime.slice(0, 2), onTime[8]!])).toEqual([
    "bad: You haven't studied for 4 scheduled days in a row. Rebalance to fold that work back in before it snowballs.",
    "bad: You're actually doing 0.3 subtopics/day, but the plan needs 5.7. At your real pace this won't finish on time.",
    'bad: You fully cleared only 11% of your study days (1/9). The daily load is probably too heavy — extend the deadline or cut a subject.',
    "bad: At your current rate you'll finish around Feb 20 — 55 days past your deadline.",
  ]);
});

// Each of the last three rows breaks one condition: a chapter is overdue, a weight of 17 is left
// for three days at a pace of 2, or the deadline has passed.
test.each([
  // how many of nine days were kept; the deadline, the weight of a last chapter; whether the pace is praised
  ['kept', 9, '2026-12-27', 1, true],
  ['behind', 8, '2026-12-27', 1, false],
  ['ending too late', 9, '2026-12-27', 15, false],
  ['without a day left', 9, '2026-12-23', 1, false],
])('the pace of a plan is praised only while it holds: %s', (_, kept, endDate, weight, isGood) => {
  const items = [...fortnight.items, item('last', '2026-12-26', weight)];
  const plan = { ...fortnight, endDate, items };
  const ticks = items.slice(0, 2 * kept).map((each) => tick(each, each.plannedDate));
  const standing = planStandingOf(plan, ticks, TODAY);
  const texts = buildInsights(plan, standing, historyOf(ticks)).map(({ text }) => text);
  expect(texts.some((text) => /matches|running ahead|load fits/.test(text))).toBe(isGood);
});

test.each([
  [0.79, null],
  [0.8, 'matches what the plan needs'],
  [1.3, 'matches what the plan needs'],
  [1.31, "You're running ahead"],
])('%s of the pace that is needed: %s', (share, praise) => {
  const ticks = fortnight.items.slice(0, 18).map((each) => tick(each, each.plannedDate));
  const standing = planStandingOf(fortnight, ticks, TODAY);
  // Only the pace is replaced. The projected end stays that of a plan in good order, so the limits
  // of 0.8 and 1.3, which both still count as matching, are tested alone.
  const pace = share * standing.stats.requiredPerDay;
  const said = buildInsights(fortnight, { ...standing, pace }, historyOf(ticks));
  const ofPace = said.filter(({ text }) => text.includes('/day'));
  // Just below the limit nothing is said about the pace, neither praise nor reproach.
  expect(ofPace).toEqual(praise ? [{ tone: 'good', text: expect.stringContaining(praise) }] : []);
});

test('nobody is reproached for past days while the plan is kept', () => {
  const plan = { ...fortnight, endDate: '2027-01-10' };
  // One of the two chapters of each past day, so no day is cleared and nine chapters are overdue
  // until the rebalance moves them.
  const half = plan.items.filter((_, index) => index < 18 && index % 2 === 0);
  const ticks = half.map((each) => tick(each, each.plannedDate));
  const moved = { ...plan, ...rebalancePlan(plan, buildStudiedSet(ticks), TODAY) };
  // Both plans are shown with the same history, so only the standing can silence the reproach. The
  // text is cut right after the 0 of "0%".
  const reproaches = [plan, moved].map((each) =>
    buildInsights(each, planStandingOf(each, ticks, TODAY), historyOf(ticks))
      .filter(({ tone }) => tone === 'bad')
      .map(({ text }) => text.slice(0, 24)),
  );
  expect(reproaches).toEqual([['You fully cleared only 0'], []]);
});

// In the last case the plan began on Sunday, but the days up to yesterday are all off days, so
// there is still nothing to judge.
test.each([
  ['2026-12-26', 'Your plan starts on Dec 26.'],
  [TODAY, 'Your plan starts today.'],
  ['2026-12-20', 'Your plan is dated from Dec 20.'],
])('a plan from %s without a past day only says so', (startDate, opening) => {
  // Sunday to Wednesday are off days.
  const plan = planOf({ startDate, offDays: [0, 1, 2, 3], items: [item('a', '2026-12-26')] });
  const history = buildStudyHistory(plan, [], buildStudiedSet([]));
  // The whole list is compared: no other insight may appear beside this one.
  expect(buildInsights(plan, planStandingOf(plan, [], TODAY), history)).toEqual([
    { tone: 'info', text: `${opening} Tick items off as you study them and this will fill in.` },
  ]);
});
