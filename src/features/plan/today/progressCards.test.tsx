import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { DailyProgressRow } from '../../../api/shapes/profile';
import type { StudyReportData } from '../../../api/shapes/study';
import { addDays, daysUpTo } from '../../../core/dates';
import { createStore } from '../../../app/store';
import { activityOf, latestDays, latestJudgedDays } from './answeredLately';
import { DailyActivityCard } from './DailyActivityCard';
import { ProgressAnalysisCard } from './ProgressAnalysisCard';
import { reportTiles } from './reportTiles';
import { barHeight } from './WeekChart';
import type { AnswerOf } from '../../../ui/WhenLoaded';

const rows = (counts: Record<string, [answered: number, correct: number]>) =>
  Object.entries(counts).map(([date, [totalQuestions, totalCorrect]]) => ({
    date,
    totalQuestions,
    totalCorrect,
  })) as DailyProgressRow[];

const reportOf = (report: object) => report as StudyReportData;

const refetch = jest.fn();
const known = <Data,>(data: Data) => ({
  currentData: { success: true as const, data },
  isFetching: false,
  refetch,
});
const late: AnswerOf<never> = { isFetching: false, refetch };
const failed: AnswerOf<never> = {
  isFetching: false,
  error: { status: 500, data: { message: 'The service is resting.' } } as never,
  refetch,
};

const TODAY = '2026-12-24';
const tilesOf = (
  report: object,
  answered: Parameters<typeof reportTiles>[1] = null,
): ReturnType<typeof reportTiles> => reportTiles(reportOf(report), answered, TODAY);

test.each([
  // attempted and accuracy of today, then of the day before; the figures and their changes
  [[60, 62.5], [55, 60.1], '60 5, 62.5 2.4'],
  [[40, 66.666], [40, 66.666], '40 0, 66.7 0'],
  [[40, 62.5], null, '40 , 62.5'],
  // Today isn't over: it may still catch up.
  [[40, 50], [55, 60], '40 , 50'],
  // At seven in the morning.
  [[0, 0], [20, 75], '0 ,'],
  // An accuracy of fewer than five answers is compared with none.
  [[4, 100], [20, 75], '4 , 100'],
  [[9, 100], [4, 25], '9 5, 100'],
])('%j after %j reads %s', (today, before, figures) => {
  const marks = (of: number[]) => ({ attempted: of[0], accuracy: of[1] });
  const tiles = tilesOf({ summary: marks(today), previous: before && marks(before) });
  const read = ({ value, change }: (typeof tiles)[number]) => [value, change].join(' ');
  expect(tiles.slice(0, 2).map(read).join(', ').trim()).toBe(figures);
});

test('answers that the report does not know of yet count in its figures', () => {
  const report = { summary: { attempted: 12, correct: 12, accuracy: 100 } };
  const [questions, accuracy] = tilesOf(report, { answers: 22, right: 14 });
  expect([questions!.value, accuracy!.value]).toEqual([22, 64]);
});

test.each([
  [29, 0],
  [89, 1],
  [90, 2],
])('%i seconds of focus are %i min', (seconds, minutes) => {
  expect(tilesOf({ summary: { focus: { seconds } } })[2]!.value).toBe(minutes);
});

test('a day without a row had no answers', () => {
  const days = latestDays(
    rows({
      '2026-12-19': [9, 9],
      '2026-12-20': [4, 1],
      '2026-12-21': [6, 6],
      '2026-12-24': [1, 0],
    }),
    5,
  );
  expect(days.map(({ date, answered }) => `${date.slice(8)}: ${answered}`)).toEqual([
    '20: 4',
    '21: 6',
    '22: 0',
    '23: 0',
    '24: 1',
  ]);
  expect(activityOf(days)).toEqual({ active: 3, bestRun: 2, share: 60 });
  expect(activityOf(latestDays([], 5))).toEqual({ active: 0, bestRun: 0, share: 0 });
  expect([0, 1, 10, 40].map((answered) => barHeight(answered, 40))).toEqual([3, 6, 21, 84]);
});

test.each([
  ['7 in the morning', 0],
  ['9 in the evening', 5],
])('after a month of practice, all of its days are active at %s', (_, answeredToday) => {
  const past = daysUpTo('2026-12-23', 44).map((date) => [date, [20, 15]] as const);
  const known = rows({ ...Object.fromEntries(past), [TODAY]: [answeredToday, 0] });
  const activity = activityOf(latestJudgedDays(known, 30, TODAY));
  expect(activity).toEqual({ active: 30, bestRun: 30, share: 100 });
});

test('of two answers, one shows without the other', () => {
  const store = createStore();
  const report = known(reportOf({ summary: { attempted: 7 } }));
  const answered = known(rows({ '2026-12-23': [0, 0], '2026-12-24': [7, 5] }));
  const card = (
    answers: Pick<Parameters<typeof ProgressAnalysisCard>[0], 'answered' | 'report'>,
  ) => (
    <Provider store={store}>
      <ProgressAnalysisCard {...answers} answeredToday={null} onOpenReport={jest.fn()} />
    </Provider>
  );
  const chart = 'Last 7 days: Wed none; Thu 7 answered, 5 correct';

  render(card({ report: late, answered: late }));
  expect(screen.queryByText('Progress analysis')).toBeNull();
  screen.rerender(card({ report: failed, answered: failed }));
  expect(screen.getAllByText('The service is resting.')).toHaveLength(1);

  screen.rerender(card({ report, answered: late }));
  expect(screen.getByText('7')).toBeTruthy();
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  screen.rerender(card({ report: failed, answered }));
  expect(screen.getByLabelText(chart)).toBeTruthy();
  expect(screen.queryByText('Questions')).toBeNull();
  refetch.mockClear();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(refetch).toHaveBeenCalledTimes(1);
});

test('the square of today is marked, and none before the service has begun the day', () => {
  const noon = new Date(2026, 11, 24, 12);
  jest.useFakeTimers({ now: noon });
  const from = (first: string) =>
    known(
      Array.from({ length: 45 }, (_, index) => ({
        date: addDays(first, index),
        totalQuestions: index % 2 && 8,
      })) as DailyProgressRow[],
    );
  const grid = () => screen.getByRole('img').props['aria-label'] as string;

  render(<DailyActivityCard answered={from('2026-11-10')} answeredToday={null} />);
  expect(grid()).toBe('Questions answered: 15 days without answers, 15 days with 6 to 15, 0 today');
  // The number of active days in ninety comes from the report.
  expect(screen.getByText('– active in 90d')).toBeTruthy();
  expect(screen.getByText('Active 15 of last 30 · 50%')).toBeTruthy();
  const today = { date: '2026-12-24', answers: 8, right: 8, streak: 12, activeDays: 40 };
  screen.rerender(<DailyActivityCard answered={from('2026-11-09')} answeredToday={today} />);
  expect(grid()).not.toMatch(/today/);
  expect(screen.getByText('12-day streak')).toBeTruthy();
  expect(screen.getByText('40 active in 90d')).toBeTruthy();
});
