/*
 * Checks the calculations behind the Today page with plain data: the daily target and its
 * headline, the list of tasks, and the timeline of days around today. The functions are called
 * directly, without rendering anything, and every date is passed in, so the results don't depend
 * on the day the tests run.
 */
import { item, tick, unit } from '../../../../jest/samplePlan';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { computeDailyTarget, targetHeadline } from './dailyTarget';
import { buildDayTimeline } from './dayTimeline';
import { buildTodayTasks } from './todayTasks';

// Parts that count weigh the same: 10/20 and 10/25 give (0.5 + 0.4) / 2, so 45. Reviews done are
// the baseline less those pending, up to a cap: 60 - 30 is 30, written as 25/25. If more are
// pending than at the baseline, the total grows to the pending number and none are done, as in
// 0/9. A goal or cap of 0 still leaves a total of 1, and done never exceeds the total.
test.each([
  // done of total for practice, the plan and reviews (in brackets: doesn't count); percent
  [{}, '0/20 (1/1)', 0],
  [{ questionsDone: 25 }, '20/20 (1/1)', 100],
  [{ questionGoal: 0, questionsDone: 1 }, '1/1 (1/1)', 100],
  [{ questionsDone: 10, reviewsPending: 30, reviewsBaseline: 40 }, '10/20 10/25', 45],
  [{ questionsDone: 20, reviewsPending: 30, reviewsBaseline: 60 }, '20/20 25/25', 100],
  // Some reviews have fallen due since.
  [{ questionsDone: 20, reviewsPending: 9, reviewsBaseline: 5 }, '20/20 0/9', 50],
  [{ questionsDone: 20, reviewsPending: 2, reviewsBaseline: 5, reviewCap: 0 }, '20/20 1/1', 100],
  [{ studyTotal: 3, studyDone: 1, questionsDone: 20 }, '20/20 1/3 (1/1)', 67],
  [{ studyTotal: 3, studyDone: 4, reviewsPending: 1 }, '0/20 3/3 0/1', 33],
])('%j makes the target %s, %i%%', (counts, shares, percent) => {
  const target = computeDailyTarget(counts);
  const written = target.components.map(({ done, total, weight }) =>
    weight ? `${done}/${total}` : `(${done}/${total})`,
  );
  expect(written.join(' ')).toBe(shares);
  // The two must agree: the target is done in exactly those rows that reach 100.
  expect(target).toMatchObject({ percent, allDone: percent === 100 });
});

// The plan's standing changes the text at 50, but at 80 a plan that is behind still gets the
// encouraging one.
test.each([
  [100, 'behind', /brilliant/],
  [80, 'behind', /one more push/],
  [50, 'behind', /behind the plan/],
  [50, 'ahead', /Good progress/],
  [5, undefined, /started/],
  [0, undefined, /in one place/],
] as const)('at %i%% of the target, with a plan that is %s: %s', (questionsDone, status, text) => {
  // Without a plan or reviews only practice counts, so with a goal of 100 the number of questions
  // done is the percentage.
  const target = computeDailyTarget({ questionGoal: 100, questionsDone });
  expect(targetHeadline(target, status)).toMatch(text);
});

test('tasks say what is due', () => {
  const texts = (due: Parameters<typeof buildTodayTasks>[0]) =>
    buildTodayTasks(due).map(({ status, sublabel }) => `${status}: ${sublabel}`);
  expect(texts({ mistakesDue: 3, revisionsDue: 1, powerFading: 2, dailyQuizDone: true })).toEqual([
    'done: Attempted today ✓',
    'todo: 3 due — lock in what you got wrong',
    'todo: 1 topic due on the ladder',
    'todo: 2 correct answers fading',
    'none: Drill your wrong, correct or unsolved answers',
    'none: Rapid-fire flashcards from across your syllabus',
  ]);
  // With no counts given, the quiz is still to do and the three counted tasks are done. The last
  // two tasks don't depend on what is due, so they are cut off.
  expect(texts({}).slice(0, 4)).toEqual([
    "todo: Today's set is waiting",
    'done: Nothing due — all caught up',
    'done: No revisions due today',
    'done: Nothing fading — memory is fresh',
  ]);
});

const today = '2026-12-24';

test('the days around today tell what became of the plan', () => {
  const plan = {
    items: [
      ...[item('a', '2026-12-19'), item('b', '2026-12-20'), item('c', '2026-12-20')],
      ...[item('d', '2026-12-21'), item('e', today), item('f', '2026-12-25')],
      ...[item('g', '2026-12-26'), item('h', '2026-12-27'), item('i', '2026-12-27')],
    ],
  };
  // The string is spread into one title per letter, so c, d, f and i stay unstudied. That makes
  // the 20th partial (b but not c), and the 26th cleared ahead of its day (g).
  const studiedSet = buildStudiedSet([...'abegh'].map((title) => tick(unit(title), today)));
  // The 21st was active but its chapter wasn't studied, so it must count as missed. The 22nd has
  // two entries and no plan: the one with 0 must not hide the other. Today keeps its own kind
  // whatever was done.
  const reportDays = [
    { date: '2026-12-21', count: 9 },
    { date: '2026-12-22', count: 0 },
    { date: '2026-12-22', count: 4 },
    { date: today, count: 5 },
  ];
  const days = buildDayTimeline({
    plan,
    studiedSet,
    reportDays,
    today,
    pastDays: 5,
    futureDays: 4,
  });
  expect(days.map(({ date, kind }) => `${date.slice(8)} ${kind}`)).toEqual([
    '19 cleared',
    '20 partial',
    '21 missed',
    '22 bonus',
    '23 rest',
    '24 today',
    '25 planned',
    '26 cleared',
    '27 partial',
    '28 rest',
  ]);
});

// By default 14 days back, today and 21 ahead make 36. Negative numbers count as 0, which leaves
// today alone. At most 400 days are built, and the cut falls on the future: 200 back, today and
// 199 ahead.
test.each([
  [undefined, undefined, 36, '2026-12-10'],
  [-3, -1, 1, today],
  [200, 300, 400, '2026-06-07'],
])('%p days back and %p ahead make %i, from %s', (pastDays, futureDays, count, first) => {
  const days = buildDayTimeline({ today, pastDays, futureDays });
  expect([days.length, days[0]!.date]).toEqual([count, first]);
});
