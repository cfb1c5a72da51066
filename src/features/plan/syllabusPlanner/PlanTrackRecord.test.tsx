import { fireEvent, render, screen } from '@testing-library/react-native';
import { item, planOf, tick, unit } from '../../../../jest/samplePlan';
import type { PlanItem, StudyProgressItem } from '../../../api/shapes/study';
import { addDays } from '../../../core/dates';
import { planFiguresOf } from './planFigures';
import { PlanTrackRecord } from './PlanTrackRecord';

const START = '2026-12-01';

function show(items: PlanItem[], ticks: StudyProgressItem[], today: string) {
  const plan = planOf({ startDate: START, endDate: '2027-04-30', weighting: 'count', items });
  render(<PlanTrackRecord plan={plan} figures={planFiguresOf(plan, ticks, undefined, today)} />);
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

test('days whose chapters were all moved on are still missed', () => {
  show([item('A', '2026-12-04')], [], '2026-12-04');
  expect(screen.getAllByText('nothing studied')).toHaveLength(3);
  expect(screen.getByLabelText('Last 30 days: 3 missed, 1 upcoming')).toBeTruthy();
});

test('ten past days, then sixty at most', () => {
  const items = Array.from({ length: 76 }, (_, index) => item(`${index}`, addDays(START, index)));
  show(items, [], addDays(START, 75));
  expect(screen.getAllByText('0/1 planned')).toHaveLength(10);
  expect(screen.getByText('Day 75')).toBeTruthy();
  // Today isn't over.
  expect(screen.getByLabelText('Last 30 days: 29 missed, 1 upcoming')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Show all 75 days' }));
  expect(screen.getAllByText('0/1 planned')).toHaveLength(60);
  fireEvent.press(screen.getByRole('button', { name: 'Show less' }));
  expect(screen.getAllByText('0/1 planned')).toHaveLength(10);
});

test('a plan that has not begun has tiles and a hint, no charts', () => {
  show([item('A', '2026-12-05')], [], '2026-11-28');
  expect(screen.getByText('0d')).toBeTruthy();
  expect(screen.getByText(/Tick items off as you study them/)).toBeTruthy();
  expect(screen.queryByText('Studied vs missed')).toBeNull();
  expect(screen.queryByText('last 30 days')).toBeNull();
});
