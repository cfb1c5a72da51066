import { act, render, screen } from '@testing-library/react-native';
import { Icon } from '../../../ui/icons';
import { QuestionTimeBadge, TestStopwatch } from './TestClocks';

let ms = 0;
const readMs = () => ms;
const pass = (seconds: number) => {
  ms += seconds * 1000;
  act(() => jest.advanceTimersByTime(1000));
};

beforeEach(() => {
  jest.useFakeTimers();
  ms = 0;
});

test('a question that takes long says so, but not once it is answered', () => {
  const color = () => screen.UNSAFE_getByType(Icon).props.color;
  render(<QuestionTimeBadge visitMs={readMs} isAnswered={false} />);
  pass(89);
  expect(screen.toJSON()).toBeNull();
  pass(1);
  expect(screen.getByText('1:30')).toBeTruthy();
  expect(color()).toBe('#f59e0b');
  pass(60);
  expect(color()).toBe('#f43f5e');
  screen.rerender(<QuestionTimeBadge visitMs={readMs} isAnswered />);
  expect(screen.toJSON()).toBeNull();
  pass(10);
  screen.rerender(<QuestionTimeBadge visitMs={readMs} isAnswered={false} />);
  expect(screen.getByText('2:40')).toBeTruthy();
});

test('the stopwatch shows hours only once there are some', () => {
  render(<TestStopwatch takenMs={readMs} />);
  pass(61);
  expect(screen.getByText('01:01')).toBeTruthy();
  pass(3600);
  expect(screen.getByText('01:01:01')).toBeTruthy();
});
