import { fireEvent, render, screen } from '@testing-library/react-native';
import { item, planOf, tick } from '../../../../jest/samplePlan';
import type { DailyProgressRow } from '../../../api/shapes/profile';
import { addDays, formatYMD } from '../../../core/dates';
import { savePlannedDays } from '../../../syllabus/plan/savedPlannedDays';
import { todayPlanOf } from './todayPlan';
import { TodayTimeline, type TodayTimelineProps } from './TodayTimeline';

const today = '2026-12-24';
const dayAt = (offset: number) => addDays(today, offset);

/** The service's answer counts for the last week and today. */
const rows = Array.from({ length: 8 }, (_, index) => ({
  date: dayAt(index - 7),
  totalQuestions: { [-3]: 1, [-2]: 9 }[index - 7] ?? 0,
})) as DailyProgressRow[];

const known = <Data,>(currentData: Data) => ({
  currentData,
  isFetching: false,
  refetch: jest.fn(),
});

const busyDay = [...'abcdefghijk'].map((title) => item(title, dayAt(-2)));
const plan = todayPlanOf(
  planOf({ startDate: dayAt(-2), items: [...busyDay, item('Rights', dayAt(1))] }),
  [tick(busyDay[0]!, dayAt(-2))],
  today,
);

function openTimeline(given: Partial<TodayTimelineProps> = {}) {
  const props: TodayTimelineProps = {
    answered: known({ success: true, data: rows }),
    planAnswer: known(null),
    plan,
    today,
    onOpenPlanner: jest.fn(),
    ...given,
  };
  render(<TodayTimeline {...props} />);
}

const days = () => screen.queryAllByRole('button', { name: /^\w+, .*\. / });
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const pressDay = (offset: number) =>
  press(new RegExp(`^${formatYMD(dayAt(offset), 'weekdayAndDate')}`));

test('a day tells what was planned, what was studied and what was answered', () => {
  openTimeline();
  pressDay(-2);
  expect(screen.getByText('1/11 studied · 9 questions')).toBeTruthy();
  expect(screen.getByText('h')).toBeTruthy();
  expect(screen.queryByText('i')).toBeNull();
  expect(screen.getByText('+3 more')).toBeTruthy();
  pressDay(-3);
  expect(screen.getByText('No plan · 1 question')).toBeTruthy();
  expect(screen.getByText(/^Practice done/)).toBeTruthy();
  // An older missed chapter is still in place, so no rebalance has emptied this day.
  pressDay(-1);
  expect(screen.getByText('No plan')).toBeTruthy();
  pressDay(1);
  expect(screen.getByText('Rights')).toBeTruthy();
  pressDay(1);
  expect(screen.queryByText('Rights')).toBeNull();
});

test('a day whose chapters were all moved on is still missed', () => {
  const planOn = (day: string) => planOf({ startDate: dayAt(-2), items: [item('Rights', day)] });
  const moved = todayPlanOf(planOn(dayAt(1)), [], today);
  openTimeline({ plan: moved });
  pressDay(-2);
  expect(screen.getByText('0 studied · 9 questions')).toBeTruthy();
  expect(screen.getByText(/^Your plan was changed later/)).toBeTruthy();
  expect(screen.getByRole('button', { name: /Missed, practised$/ })).toBeTruthy();
  screen.unmount();

  // Chapters count for the day on which they were studied, as in the planner.
  const late = item('Duties', dayAt(-2));
  const thinned = planOf({ startDate: dayAt(-2), items: [late, item('Rights', dayAt(1))] });
  openTimeline({ plan: todayPlanOf(thinned, [tick(late, dayAt(-1))], today) });
  pressDay(-2);
  expect(screen.getByText('0 studied · 9 questions')).toBeTruthy();
  pressDay(-1);
  expect(screen.getByText('1 studied')).toBeTruthy();
  expect(screen.getByText('Duties')).toBeTruthy();
  screen.unmount();

  savePlannedDays(planOn(dayAt(-2)), [], today);
  openTimeline({ plan: { ...moved, plan: { ...moved.plan } } });
  pressDay(-2);
  expect(screen.getByText('0/1 studied · 9 questions')).toBeTruthy();
  expect(screen.getByText('1 no longer planned for this day.')).toBeTruthy();
});

test('a day that is kept for revision says how much there is to revise', () => {
  const days = { startDate: dayAt(-2), endDate: dayAt(1), bufferDays: 1 };
  openTimeline({ plan: todayPlanOf(planOf({ ...days, items: busyDay }), [], today) });
  pressDay(1);
  expect(screen.getByText('11 to revise')).toBeTruthy();
});

test('a day says that nothing was done only where that is known', () => {
  openTimeline({ plan: null });
  pressDay(-7);
  expect(screen.getByText(/^Nothing scheduled or recorded/)).toBeTruthy();
  pressDay(-8);
  expect(screen.getByText('No plan')).toBeTruthy();
  expect(screen.queryByText(/^Nothing/)).toBeNull();
});

test('without its answers no day is shown as missed or empty', () => {
  const refetch = jest.fn();
  openTimeline({ answered: { isFetching: false, error: {}, refetch } });
  expect(days()).toEqual([]);
  press('Try again');
  expect(refetch).toHaveBeenCalledTimes(1);
});

test('more days are shown at either end, up to a most; the chosen one stays', () => {
  openTimeline();
  expect(days()).toHaveLength(36);
  pressDay(1);
  press('Earlier days');
  press('Later days');
  expect(days()).toHaveLength(78);
  expect(screen.getByText('Rights')).toBeTruthy();
  for (const name of ['Earlier days', 'Later days']) {
    while (screen.queryByRole('button', { name })) press(name);
  }
  expect(days()).toHaveLength(120 + 1 + 180);
});
