import { fireEvent, render, screen } from '@testing-library/react-native';
import type { DailyProgressRow } from '../../../api/shapes/profile';
import { ActivitySection, type ActivitySectionProps } from './ActivitySection';
import { buildActivityModel } from './activityModel';

const rows = [18, 19, 20, 21, 22, 23, 24].map((day) => ({
  date: `2026-12-${day}`,
  totalQuestions: day === 24 ? 0 : 20,
  totalCorrect: day === 24 ? 0 : 15,
  totalWrong: day === 24 ? 0 : 5,
})) as DailyProgressRow[];

const props: ActivitySectionProps = {
  model: buildActivityModel(rows, 'week', 'rolling', false, '2026-12-24'),
  hasFailed: false,
  onRetry: jest.fn(),
  range: 'week',
  onRange: jest.fn(),
  weekView: 'rolling',
  onWeekView: jest.fn(),
  isFullTimeline: false,
  onFullTimeline: jest.fn(),
  goal: 150,
  weekly: { goal: 150, weekTotal: 120, progressPct: 80, remaining: 30, label: '30 to goal' },
  onGoal: jest.fn(),
  health: { score: 51, color: '#f59e0b' },
};
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const field = () => screen.getByPlaceholderText('e.g. 250');

beforeEach(() => jest.clearAllMocks());

test('a range that is loading or failed has no figures, and another can be chosen', () => {
  const unknown = { ...props, range: 'month', model: null, weekly: null, health: null } as const;
  render(<ActivitySection {...unknown} />);
  // Three dashes in the strip, four in the tiles.
  expect(screen.getAllByText('—')).toHaveLength(7);
  expect(screen.getByText('— / 150')).toBeTruthy();
  expect(screen.queryByText(/No data/)).toBeNull();

  screen.rerender(<ActivitySection {...unknown} hasFailed />);
  expect(screen.queryByText('Attempted')).toBeNull();
  press('Try again');
  expect(props.onRetry).toHaveBeenCalledTimes(1);
  press('Year');
  expect(props.onRange).toHaveBeenCalledWith('year');
});

test('the week in figures, and as one sentence for who hears it', () => {
  render(<ActivitySection {...props} />);
  for (const text of [
    '120',
    '75%',
    'Active 6/6',
    'Progress since Monday',
    '120 / 150 (80%)',
    '30 to goal',
  ]) {
    expect(screen.getByText(text)).toBeTruthy();
  }
  expect(
    screen.getByLabelText(/^Questions answered: (18 Dec|Dec 18): 20, .*(23 Dec|Dec 23): 20$/),
  ).toBeTruthy();
});

test('a user without any row can still set a goal', () => {
  const model = buildActivityModel([], 'week', 'rolling', false);
  render(<ActivitySection {...props} model={model} />);
  expect(screen.getByText('No data in this period yet.')).toBeTruthy();
  expect(screen.queryByText('Streak')).toBeNull();
  press('10k');
  expect(props.onGoal).toHaveBeenCalledWith(10_000);
});

test('a goal of one’s own takes digits only, from the button or the keyboard', () => {
  render(<ActivitySection {...props} goal={250} />);
  press('Custom, 250');
  expect(field().props.value).toBe('250');
  fireEvent.changeText(field(), '1a2');
  press('Set weekly goal');
  expect(props.onGoal).toHaveBeenLastCalledWith(12);
  expect(screen.queryByPlaceholderText('e.g. 250')).toBeNull();

  press('Custom, 250');
  fireEvent.changeText(field(), '');
  fireEvent(field(), 'submitEditing');
  expect(props.onGoal).toHaveBeenLastCalledWith(0);
});
