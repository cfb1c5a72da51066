import { fireEvent, render, screen } from '@testing-library/react-native';
import type { AnswerOf } from '../../../ui/WhenLoaded';
import { taskRows } from './taskRows';
import { TodayTasksCard } from './TodayTasksCard';

const due = { mistakesDue: 12, powerFading: 0, revisionsDue: 0, dailyQuizDone: true };
const known = { currentData: {}, isFetching: false, refetch: jest.fn() };
const late: AnswerOf<unknown> = { ...known, currentData: undefined };
const failed = { ...late, error: { status: 500, message: 'No luck' } };

const onTaskAction = jest.fn();
const show = (given: Partial<Record<keyof typeof due, null>>, ...answers: AnswerOf<unknown>[]) =>
  render(
    <TodayTasksCard
      tasks={taskRows({ ...due, ...given })}
      answers={[known, ...answers]}
      onTaskAction={onTaskAction}
    />,
  );

test('says what is to do, and opens also what is done', () => {
  show({});
  screen.getByText('1 to go');
  screen.getByText('12');
  fireEvent.press(screen.getByText('No revisions due today'));
  expect(onTaskAction.mock.lastCall).toMatchObject([{ id: 'revisions', status: 'done' }]);
});

test('a count that failed to come is no figure, and can be asked for again', () => {
  show({ revisionsDue: null }, failed);
  screen.getByText('Not known right now');
  expect(screen.queryByText(/to go$/)).toBeNull();
  fireEvent.press(screen.getByText('Try again'));
  expect(failed.refetch).toHaveBeenCalledTimes(1);
});

test('without a connection, the first card of the page has said why', () => {
  const data = { message: "You're offline.", offline: true } as const;
  show({ revisionsDue: null }, { ...failed, error: { status: 'FETCH_ERROR', data } });
  screen.getByText('Not loaded yet.');
  expect(screen.queryByText(data.message)).toBeNull();
});

test('nothing is told before every answer has come once', () => {
  show({ revisionsDue: null }, late);
  expect(screen.queryByText('Practice & review')).toBeNull();
});
