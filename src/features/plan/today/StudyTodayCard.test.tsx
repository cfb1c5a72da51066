import { fireEvent, render, screen } from '@testing-library/react-native';
import { item, planOf, tick } from '../../../../jest/samplePlan';
import { scroll } from '../../../../jest/scroll';
import { tap } from '../../../../jest/tap';
import type { PlanItem, SyllabusPlan } from '../../../api/shapes/study';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';
import { StudyTodayCard } from './StudyTodayCard';
import { todayPlanOf } from './todayPlan';

const [YESTERDAY, TODAY, TOMORROW] = ['2026-12-09', '2026-12-10', '2026-12-11'] as const;
const actions = {
  toggleUnit: jest.fn(),
  openUnitMaterial: jest.fn(),
  startPlanQuiz: jest.fn(),
  addTodayToTodos: jest.fn(),
};

const several = (count: number, day: string) =>
  Array.from({ length: count }, (_, index) => item(`${day} ${index + 1}`, day));

interface Shown {
  answer?: Partial<React.ComponentProps<typeof StudyTodayCard>['answer']>;
  items?: PlanItem[];
  /** The same object as before, if only ticks change. */
  plan?: SyllabusPlan;
  /** Set so that the last revision day is today. */
  bufferDays?: number;
  done?: PlanItem[];
  /** Ticked since the lists were computed. */
  justDone?: PlanItem[];
}

function card({
  answer = { currentData: {} },
  items,
  bufferDays = 0,
  plan = items && planOf({ items, bufferDays, ...(bufferDays && { endDate: TODAY }) }),
  done = [],
  justDone = [],
}: Shown) {
  const ticks = done.map((each) => tick(each, TODAY));
  return (
    <StudyTodayCard
      answer={{ isFetching: false, refetch: jest.fn(), ...answer }}
      plan={plan ? todayPlanOf(plan, ticks, TODAY) : null}
      studied={buildStudiedSet([...ticks, ...justDone.map((each) => tick(each, TODAY))])}
      actions={actions}
      busy={{ launching: null, isAddingTodos: false }}
      onOpenPlanner={jest.fn()}
    />
  );
}

const due = item('Rights', TODAY);
const OUT_OF_REACH = {
  status: 'FETCH_ERROR',
  data: { message: "You're offline.", offline: true },
} as const;
const NO_PLAN = 'No syllabus plan yet — build one to get a day-by-day schedule.';
const rows = () => screen.queryAllByRole('button', { name: /^Mark as/ });

test('of two chapters with one title, the rows say where they belong', () => {
  const other = { ...due, subTopicId: 'other', topic: 'History &amp; origin' };
  render(card({ items: [due, other, item('Duties', TODAY)] }));
  for (const place of ['Polity › Constitution', 'Polity › History & origin', 'Polity'])
    expect(screen.getByText(place)).toBeTruthy();
});

test.each<[string, Shown, string | null]>([
  ['not known yet', { answer: {} }, null],
  ['failed', { answer: { error: { status: 500 } } }, 'Try again'],
  ['out of reach', { answer: { error: OUT_OF_REACH } }, "You're offline."],
  ['without a plan', {}, NO_PLAN],
  ['done', { items: [due], done: [due] }, '🎉 Every subtopic in your plan is done.'],
  ['a day of revision', { items: [due], done: [due], bufferDays: 1 }, '1 to revise'],
  [
    'all of today done',
    { items: [due, item('Duties', TOMORROW)], done: [due] },
    'All done for today.',
  ],
  [
    'nothing due',
    { items: [item('Rights', YESTERDAY), item('Duties', TOMORROW)], done: [due] },
    "Nothing scheduled for today — you're all caught up. ✅",
  ],
])('%s', (_, shown, text) => {
  render(card(shown));
  if (text) expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByText(NO_PLAN) !== null).toBe(text === NO_PLAN);
  expect([rows().length, screen.queryByText('To-Do')]).toEqual([0, null]);
});

test('six chapters show, what was missed first, and the rest at a tap; a ticked one stays', () => {
  const items = [...several(7, TODAY), ...several(2, YESTERDAY)];
  const missed = items.at(-2)!;
  render(card({ items }));
  expect(screen.getByText('2 missed from earlier — clear these first')).toBeTruthy();
  expect(rows()).toHaveLength(6);
  expect(rows()[0]!.props.accessibilityHint).toBe(missed.subTopic);
  tap(screen.getByText('+3 more today'));
  expect(rows()).toHaveLength(9);
  expect(screen.queryByText(/more today/)).toBeNull();

  // The second half of a double tap on the link.
  tap(rows()[6]!, 200);
  fireEvent.press(rows()[0]!);
  expect(actions.toggleUnit.mock.calls).toEqual([[missed]]);
  screen.rerender(card({ items, justDone: [missed] }));
  expect(rows()[0]).toHaveAccessibleName('Mark as not studied');
  fireEvent.press(rows()[0]!);
  expect(rows()).toHaveLength(9);
  expect(actions.toggleUnit.mock.calls).toEqual([[missed], [missed]]);

  screen.rerender(card({ items, done: items }));
  expect(rows()).toHaveLength(0);
  screen.rerender(card({ items }));
  expect(rows()).toHaveLength(9);
});

test('the last ticked chapters stay until somebody scrolls; that all is done stands in place of the buttons', () => {
  const missed = item('Rights', YESTERDAY);
  const plan = planOf({ items: [missed, item('Duties', TODAY), item('Courts', TOMORROW)] });
  const done = plan.items!.slice(0, 2);
  const says = () =>
    ['1 missed from earlier — clear these first', 'Practice', 'All done for today.'].map(
      (text) => screen.queryByText(text) !== null,
    );
  render(card({ plan }));
  expect(says()).toEqual([true, true, false]);
  fireEvent.press(rows()[0]!);
  screen.rerender(card({ plan, done }));
  expect([rows().length, says()]).toEqual([2, [false, false, true]]);
  // The buttons' space stays.
  expect(screen.getByText('Practice', { includeHiddenElements: true })).toBeTruthy();
  scroll();
  expect([rows().length, says()]).toEqual([0, [false, false, true]]);
});
