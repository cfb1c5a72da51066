import { fireEvent, render, screen } from '@testing-library/react-native';
import { item, planOf, tick, unit } from '../../../../jest/samplePlan';
import type { PlanItem, StudyProgressItem } from '../../../api/shapes/study';
import { addDays } from '../../../core/dates';
import { plannedDaysOf, type PlannedDays } from '../../../syllabus/plan/plannedDays';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { planFiguresOf } from './planFigures';
import { PlanTrackRecord } from './PlanTrackRecord';

const START = '2026-12-01';

const planWith = (items: PlanItem[]) =>
  planOf({ startDate: START, endDate: '2027-04-30', weighting: 'count', items });

function show(
  items: PlanItem[],
  ticks: StudyProgressItem[],
  today: string,
  noted: PlannedDays | null = null,
) {
  const plan = planWith(items);
  const figures = planFiguresOf(plan, ticks, undefined, today, noted);
  render(<PlanTrackRecord plan={plan} figures={figures} />);
}

test('a day tells what was planned, what was done, and whether late', () => {
  const items = ['A', 'B', 'C'].map((title) => item(title, START));
  const later = ['D', 'E'].map((title) => item(title, '2026-12-04'));
  const ticks = [
    tick(unit('A'), START),
    tick(unit('B'), '2026-12-02'),
    tick(unit('D'), '2026-12-02'),
  ];
  show([...items, ...later], ticks, '2026-12-04');
  expect(screen.getByText('2/3 planned')).toBeTruthy();
  expect(screen.getAllByText('late')).toHaveLength(1);
  // Days without chapters count, too.
  expect(screen.getByText('Day 2')).toBeTruthy();
  expect(screen.getByText('2 extra')).toBeTruthy();
  expect(screen.getByLabelText('Last 30 days: 2 partial, 1 bonus')).toBeTruthy();
  expect(
    screen.getByLabelText('Studied vs missed: 2 on time, 1 late, 1 missed, of 5 planned'),
  ).toBeTruthy();
  expect(screen.getByText('Real pace (subtopics/day)')).toBeTruthy();
});

test('days whose chapters were moved on keep their figures, where they were noted', () => {
  const today = '2026-12-03';
  const [a, b, c] = [item('A', START), item('B', START), item('C', '2026-12-02')] as const;
  const ticks = [tick(a, START)];
  const counts = plannedDaysOf(planWith([a, b, c]), buildStudiedSet(ticks), null, today);
  const moved = [a, item('B', today), item('C', today)];
  show(moved, ticks, today, counts);
  expect(screen.getByText('1/2 planned')).toBeTruthy();
  expect(screen.getByText('0/1 planned')).toBeTruthy();
  expect(screen.getByLabelText('Last 30 days: 1 partial, 1 missed, 1 upcoming')).toBeTruthy();
  screen.unmount();

  // Another phone doesn't know what had been planned, only what was done.
  show(moved, ticks, today);
  expect(screen.getByText('1 chapter')).toBeTruthy();
  expect(screen.getByLabelText('Last 30 days: 1 missed, 1 studied, 1 upcoming')).toBeTruthy();
  for (const name of [
    'Current streak 0d best 1d',
    'Days cleared —',
    'Real pace (subtopics/day) — showed up 50% of days',
    'Days studied 1 1 missed',
  ]) {
    expect(screen.getByLabelText(name)).toBeTruthy();
  }
});

test('ten past days, then sixty at most', () => {
  const items = Array.from({ length: 76 }, (_, index) => item(`${index}`, addDays(START, index)));
  show(items, [], addDays(START, 75));
  expect(screen.getAllByText('0/1 planned')).toHaveLength(10);
  expect(screen.getByText('Day 75')).toBeTruthy();
  // Today isn't over.
  expect(screen.getByLabelText('Last 30 days: 29 missed, 1 upcoming')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Show the last 60 days' }));
  expect(screen.getAllByText('0/1 planned')).toHaveLength(60);
  fireEvent.press(screen.getByRole('button', { name: 'Show less' }));
  expect(screen.getAllByText('0/1 planned')).toHaveLength(10);
});

test('the first day is judged once something is studied', () => {
  const items = [item('A', START), item('B', START)];
  show(items, [], START);
  expect(screen.getAllByText('—')).toHaveLength(4);
  expect(screen.getByLabelText('Current streak —')).toBeTruthy();
  expect(screen.getByText(/^Your plan starts today/)).toBeTruthy();
  screen.unmount();

  show(items, [tick(unit('A'), START)], START);
  for (const name of ['Current streak 1d best 1d', 'Days cleared —', 'Days studied 1 0 missed']) {
    expect(screen.getByLabelText(name)).toBeTruthy();
  }
  expect(screen.queryByText(/^Your plan starts today/)).toBeNull();
});

test('a plan that has not begun has tiles and a hint, no charts', () => {
  show([item('A', '2026-12-05')], [], '2026-11-28');
  expect(screen.getAllByText('—')).toHaveLength(4);
  expect(screen.getByText(/Tick items off as you study them/)).toBeTruthy();
  expect(screen.queryByText('Studied vs missed')).toBeNull();
  expect(screen.queryByText('last 30 days')).toBeNull();
});
