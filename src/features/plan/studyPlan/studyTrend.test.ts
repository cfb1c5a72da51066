import type { DailyProgressRow } from '../../../api/shapes/profile';
import { addDays } from '../../../core/dates';
import { buildActivityModel, type ActivityRange, type WeekView } from './activityModel';
import { progressSummary, studyTrend } from './studyTrend';

/** A Thursday. */
const TODAY = '2026-12-24';

/** Thirty rows up to today; three of four answers are right. */
const rowsOf = (counts: number[]): DailyProgressRow[] =>
  Array.from({ length: 30 }, (_, index) => {
    const totalQuestions = counts[index - 30 + counts.length] ?? 0;
    return {
      date: addDays(TODAY, index - 29),
      totalQuestions,
      newQuestions: 0,
      totalCorrect: totalQuestions * 0.75,
      totalWrong: totalQuestions * 0.25,
      totalUnattempted: 0,
    };
  });
/** Answers from Monday on. */
const WEEK = rowsOf([40, 40, 40, 0]);

const shown = (goal: number, range: ActivityRange = 'week', weekView: WeekView = 'rolling') => ({
  range,
  weekView,
  goal,
});

function trendOf(rows: DailyProgressRow[], settings: ReturnType<typeof shown>) {
  const { range, weekView } = settings;
  const model = buildActivityModel(rows, range, weekView, false, TODAY);
  return studyTrend(model, rows, settings, TODAY);
}

test.each<[ActivityRange, WeekView]>([
  ['week', 'rolling'],
  ['week', 'calendar'],
  ['month', 'calendar'],
  ['day', 'rolling'],
])('in "%s", %s, the goal is measured by the week from Monday on', (range, weekView) => {
  const { weekly } = trendOf(rowsOf([9, 9, 9, 9, 50, 60, 10, 0]), shown(150, range, weekView));
  expect(weekly).toMatchObject({ weekTotal: 120, remaining: 30 });
});

test.each([
  [0, { progressPct: null, remaining: null, label: 'No weekly goal set' }],
  [150, { progressPct: 80, remaining: 30, label: '30 to goal' }],
  [100, { progressPct: 100, remaining: 0, label: 'Weekly goal met' }],
])('how far a goal of %s is', (goal, weekly) => {
  expect(trendOf(WEEK, shown(goal)).weekly).toMatchObject(weekly);
});

test.each([
  [9995, 'Weekly goal met', 'crushed'],
  [9994, '6 to goal', 'goal'],
])('with %s of 10000 the label and the line of encouragement agree', (done, label, key) => {
  const { weekly, nudge } = trendOf(rowsOf([done]), shown(10_000));
  expect([weekly.label, nudge?.key]).toEqual([label, key]);
});

test('the summary leaves out what there is none of', () => {
  expect(progressSummary(trendOf(WEEK, shown(150)), 'MPSC').split('\n')).toEqual([
    'Study plan — Last 7 days',
    '120 attempted · 90 correct / 30 wrong',
    'Accuracy: 75%',
    'Streak: 3 days',
    'Weekly goal progress: 120 / 150',
    'Exam: MPSC',
  ]);
  expect(progressSummary(trendOf(rowsOf([4]), shown(0)), '')).toContain('Streak: 1 day');
  expect(progressSummary(trendOf([], shown(0)), '')).toBe(
    'Study plan — Activity\n0 attempted · 0 correct / 0 wrong',
  );
});

test('learning health begins with the first answer', () => {
  const scoreOf = (counts: number[]) => trendOf(rowsOf(counts), shown(0)).health.score;
  expect([scoreOf([0]), scoreOf([1])]).toEqual([null, 29]);
});

test.each<[string, string, number[]]>([
  ['a Monday at seven', '2026-12-28', [...Array<number>(29).fill(20), 0]],
  ['its evening', '2026-12-28', Array<number>(30).fill(20)],
  ['a Thursday', TODAY, Array<number>(30).fill(20)],
])('learning health is as good on %s, in any range', (_, today, counts) => {
  const rows = rowsOf(counts).map((row, index) => ({ ...row, date: addDays(today, index - 29) }));
  const ranges = ['day', 'week', 'month', 'year'] as const;
  const scores = ranges.map((range) => {
    const model = buildActivityModel(rows, range, 'calendar', false, today, 30);
    return studyTrend(model, rows, shown(140, range, 'calendar'), today).health.score;
  });
  expect(scores).toEqual([92, 92, 92, 92]);
});
