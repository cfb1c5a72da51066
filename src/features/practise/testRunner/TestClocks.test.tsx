import { act, render, screen } from '@testing-library/react-native';
import { Icon } from '../../../ui/icons';
import { QuestionTimeBadge, TestStopwatch } from './TestClocks';

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

beforeEach(() => jest.useFakeTimers());

test('a question that takes long says so, but not once it is answered', () => {
  const color = () => screen.UNSAFE_getByType(Icon).props.color;
  render(<QuestionTimeBadge isAnswered={false} />);
  pass(89);
  expect(screen.toJSON()).toBeNull();
  pass(1);
  expect(screen.getByText('1:30')).toBeTruthy();
  expect(color()).toBe('#f59e0b');
  pass(60);
  expect(color()).toBe('#f43f5e');
  screen.rerender(<QuestionTimeBadge isAnswered />);
  expect(screen.toJSON()).toBeNull();
  pass(10);
  screen.rerender(<QuestionTimeBadge isAnswered={false} />);
  expect(screen.getByText('2:40')).toBeTruthy();
});

test('the stopwatch counts from the start that it is given', () => {
  const now = Date.now();
  render(<TestStopwatch startedAt={now} />);
  pass(61);
  expect(screen.getByText('01:01')).toBeTruthy();
  screen.rerender(<TestStopwatch startedAt={now - 3_600_000} />);
  expect(screen.getByText('01:01:01')).toBeTruthy();
});
