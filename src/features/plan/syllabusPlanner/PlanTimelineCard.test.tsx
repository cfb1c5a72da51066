import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { item, planOf, tick, unit } from '../../../../jest/samplePlan';
import type { StudyProgressItem, SyllabusPlan } from '../../../api/shapes/study';
import { addDays, formatYMD } from '../../../core/dates';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { planFiguresOf } from './planFigures';
import { PlanTimelineCard } from './PlanTimelineCard';

const START = '2026-12-01';
const actions = { toggleUnit: jest.fn(), openUnitMaterial: jest.fn() };

/** `known`: the ticks that the debounced days include so far. */
function cardOf(
  plan: SyllabusPlan,
  today: string,
  ticks: StudyProgressItem[] = [],
  known: StudyProgressItem[] = ticks,
) {
  const studied = buildStudiedSet(ticks);
  return (
    <PlanTimelineCard
      plan={plan}
      figures={planFiguresOf(plan, known, undefined, today)}
      studied={studied}
      actions={actions}
    />
  );
}
const dayChips = () => screen.getAllByText(/^Day \d+$/).map(({ props }) => props.children);

test('a tick shows before the days have followed, and a tap reaches its own chapter', () => {
  const plan = planOf({ items: [item('A', START), item('B', START), item('C', '2026-12-02')] });
  render(cardOf(plan, '2026-12-02'));
  expect(screen.getByText('Day 2 of 31 — done, missed and to come')).toBeTruthy();
  expect(screen.getByText('TODAY')).toBeTruthy();
  fireEvent.press(screen.getAllByRole('button', { name: 'Mark as studied' })[1]!);
  expect(actions.toggleUnit).toHaveBeenCalledWith(plan.items[1]);
  fireEvent.press(screen.getByRole('button', { name: 'C · Polity' }));
  expect(actions.openUnitMaterial).toHaveBeenCalledWith(plan.items[2]);

  screen.rerender(cardOf(plan, '2026-12-02', [tick(unit('B'), '2026-12-02')], []));
  expect(screen.getAllByRole('button', { name: 'Mark as studied' })).toHaveLength(2);
  expect(screen.getByRole('button', { name: 'Mark as not studied' })).toBeTruthy();
});

test('more days come in steps of 30 and outlive a changed plan', async () => {
  const items = Array.from({ length: 90 }, (_, index) => item(`${index}`, addDays(START, index)));
  const today = addDays(START, 40);
  const plan = planOf({ endDate: addDays(START, 89), items });
  render(cardOf(plan, today));
  expect(dayChips()).toHaveLength(10);
  fireEvent.press(screen.getByRole('button', { name: '↑ Show 30 earlier (37 before)' }));
  await waitFor(() => expect(dayChips()).toHaveLength(40), { timeout: 10_000 });
  expect(screen.getByRole('button', { name: '↑ Show 7 earlier (7 before)' })).toBeTruthy();

  screen.rerender(cardOf({ ...plan, items: items.slice(0, 88) }, today));
  expect(dayChips()).toHaveLength(40);
  fireEvent.press(screen.getByRole('button', { name: 'Show less' }));
  expect(dayChips()).toHaveLength(10);
});

test('a day of revision names what it covers, and lists no single chapters', () => {
  const plan = planOf({
    endDate: '2026-12-04',
    bufferDays: 2,
    items: [item('A', START), item('B', START), item('C', '2026-12-02', 1, 'Economy')],
  });
  render(cardOf(plan, START));
  expect(screen.getByText('Revision 1/2')).toBeTruthy();
  expect(screen.getByText('2 to revise')).toBeTruthy();
  expect(screen.getByText('Polity 2')).toBeTruthy();
  // A single date, not a range.
  expect(
    screen.getByText(`Revise what you studied on ${formatYMD(START)}. No new topics.`),
  ).toBeTruthy();
  expect(screen.getAllByRole('button', { name: 'Mark as studied' })).toHaveLength(3);

  // A rebalance near the end has put a chapter on the first of them.
  const late = item('D', '2026-12-03');
  screen.rerender(cardOf({ ...plan, items: [...plan.items, late] }, START));
  expect(screen.getAllByText(/^Revise what you studied on/)).toHaveLength(2);
  expect(screen.getAllByText(/No new topics\.$/)).toHaveLength(1);
});
