import { fireEvent, render, screen } from '@testing-library/react-native';
import { item, planByWizard, planOf, tick, unit } from '../../../../jest/samplePlan';
import { addDays, formatYMD, localDateKey } from '../../../core/dates';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { rebalancePlan } from '../../../syllabus/plan/rebalance';
import { StudyPlanSummaryCard } from './StudyPlanSummaryCard';
import { todayPlanOf } from './todayPlan';

const today = localDateKey();
const start = addDays(today, -10);
const inDays = (days: number) => addDays(today, days);
const known = { currentData: {}, isFetching: false, refetch: () => {} };

/**
 * A plan that started ten days ago, studied on the last five. Unfinished chapters have been rebalanced,
 * unless `isMissed`.
 */
function planWith(done: number, left: number, { days = 9, isMissed = false } = {}) {
  const weights = Array<number>(done + left).fill(2);
  const plan = planByWizard(weights, { startDate: start, endDate: inDays(days) });
  const ticks = plan.items.slice(0, done).map((each) => tick(each, inDays(-5)));
  const { items } = isMissed ? plan : rebalancePlan(plan, buildStudiedSet(ticks), today);
  return todayPlanOf({ ...plan, items }, ticks, today);
}

const show = (plan: ReturnType<typeof planWith> | null, answer: object = {}) =>
  render(
    <StudyPlanSummaryCard answer={{ ...known, ...answer }} plan={plan} onOpenPlanner={() => {}} />,
  );

test.each([
  // A missed chapter weighs 2 and is still one topic.
  ['behind', planWith(5, 1, { isMissed: true }), /^You're 1 topic behind\. Clearing today's list/],
  [
    'too much for the days left',
    planWith(5, 9, { days: 1, isMissed: true }),
    /^This plan no longer fits/,
  ],
  [
    'as fast as needed',
    planWith(10, 10),
    `Your pace beats what the deadline needs — on track to finish around ${formatYMD(inDays(4))}.`,
  ],
  ['finished', planWith(3, 0), 'Plan complete 🎉'],
  [
    'a little slower than needed',
    planWith(4, 9),
    // On the last planned day.
    `finish around ${formatYMD(inDays(8))}, within the deadline.`,
  ],
  ['far too slow', planWith(1, 4), `finish around ${formatYMD(inDays(19))} — a little`],
  [
    'years too slow',
    planWith(1, 90),
    `finish around ${formatYMD(inDays(449), 'long')} — a little faster`,
  ],
  [
    'done on its first day',
    todayPlanOf(
      planOf({ startDate: today, items: [item('A', today)] }),
      [tick(unit('A'), today)],
      today,
    ),
    'Plan complete 🎉',
  ],
  [
    'past its deadline',
    planWith(1, 3, { days: -1 }),
    'passed with 3 topics left — extend the date.',
  ],
  ['not begun', planWith(0, 2), /^Tick topics off as you study/],
])('the verdict on a plan that is %s', (_, plan, verdict) => {
  show(plan);
  expect(screen.getByText(verdict, { exact: false })).toBeTruthy();
});

test('figures of a plan whose time is up', () => {
  show(planWith(1, 3, { days: -1 }));
  for (const text of ['Passed', '0', '6.0', '0.4', '1/4 topics · 3 left', 'Extend the deadline']) {
    expect(screen.getByText(text)).toBeTruthy();
  }
});

test.each([
  ['balanced', 'Need/day 2.0 effort/day', 'Your pace 2.0 effort/day'],
  ['count', 'Need/day 2.0', 'Your pace 2.0'],
] as const)('in a %s plan, the daily load says what it counts', (weighting, ...figures) => {
  const plan = planWith(5, 10);
  show({ ...plan, plan: { ...plan.plan, weighting } });
  for (const figure of figures) expect(screen.getByLabelText(figure)).toBeTruthy();
});

test('the subjects with the least done come first, four until asked for more', () => {
  const subjects = ['Polity', 'Economy', 'History', 'Science', 'Geography', 'Ethics'];
  const items = subjects.map((subject) => item('A', today, 1, subject));
  const plan = planOf({ startDate: start, endDate: inDays(9), items });
  show(todayPlanOf(plan, [tick(unit('A', 'Polity'), today)], today));
  const shown = () =>
    screen.getAllByText(/^[A-Z][a-z]+$/).map(({ props }) => String(props.children));
  const listed = () => shown().filter((text) => subjects.includes(text));
  expect(listed()).toEqual(subjects.slice(1, 5));
  fireEvent.press(screen.getByRole('button', { name: '+2 more subjects' }));
  expect(listed()).toEqual([...subjects.slice(1), 'Polity']);
});

test('no plan is an invitation, an unknown one is not', () => {
  const invitation = () => screen.queryByRole('button', { name: 'Build your study plan' });
  show(null);
  expect(invitation()).toBeTruthy();
  for (const error of [undefined, { status: 500 }]) {
    show(null, { currentData: undefined, error });
    expect(invitation()).toBeNull();
  }
  expect(screen.getByRole('button', { name: 'Try again' })).toBeTruthy();
});
