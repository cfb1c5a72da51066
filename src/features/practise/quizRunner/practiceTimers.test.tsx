/*
 * Tests the countdown that ends a practice and the clock that counts up on a question. Both run on
 * fake time, which moves in two ways: `pass` lets the timers tick, while `sleep` moves only the
 * date and then reports the app as active. The second way shows that the remaining time is taken
 * from the date and not from counted ticks.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { PracticeTimer } from './PracticeTimer';
import { QuestionClock } from './QuestionClock';

let setAppState: ReturnType<typeof fakeAppState>;
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
const sleep = (seconds: number) =>
  act(() => {
    jest.setSystemTime(Date.now() + seconds * 1000);
    setAppState('active');
  });
const onTimeUp = jest.fn();
/**
 * Fails unless exactly one text looks like a time, so it also proves that a timer is on screen.
 */
const shown = () => screen.getByText(/^\d+:\d\d$/);

beforeEach(() => {
  jest.useFakeTimers();
  onTimeUp.mockClear();
  setAppState = fakeAppState();
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const startTimer = (minutes: number) => {
  press('Set practice timer');
  press(`${minutes} min`);
};

test('the practice timer turns red for its last two minutes, ends once, and can be set anew', () => {
  render(<PracticeTimer onTimeUp={onTimeUp} />);
  startTimer(5);
  expect(screen.queryByRole('button', { name: '5 min' })).toBeNull();
  expect(shown()).toHaveTextContent('5:00');
  // 300 − 179 leaves 121 seconds, still in the normal color; one second more reaches 120, where
  // red begins.
  pass(179);
  expect(shown()).toHaveTextContent('2:01');
  expect(shown()).toHaveStyle({ color: '#6366f1' });
  pass(1);
  expect(shown()).toHaveStyle({ color: '#f43f5e' });
  pass(119);
  expect(shown()).toHaveTextContent('0:01');
  expect(onTimeUp).not.toHaveBeenCalled();
  // Runs far past the end, to catch a timer that would report more than once.
  pass(60);
  expect(onTimeUp).toHaveBeenCalledTimes(1);

  startTimer(10);
  expect(shown()).toHaveTextContent('10:00');
  pass(600);
  expect(onTimeUp).toHaveBeenCalledTimes(2);
});

test('it goes on while the phone sleeps, and tells on return that it has ended', () => {
  render(<PracticeTimer onTimeUp={onTimeUp} />);
  startTimer(5);
  // 300 − 100 leaves 200 seconds, shown as 3:20.
  sleep(100);
  expect(shown()).toHaveTextContent('3:20');
  sleep(3600);
  expect(onTimeUp).toHaveBeenCalledTimes(1);
});

test('once cancelled, it never ends the practice', () => {
  render(<PracticeTimer onTimeUp={onTimeUp} />);
  startTimer(5);
  // Seven seconds before the end, so the ten that follow would have reached it.
  pass(293);
  press('Cancel practice timer');
  pass(10);
  expect(onTimeUp).not.toHaveBeenCalled();
});

test('the clock follows a question until it is answered', () => {
  const startedAt = Date.now();
  const clock = (isAnswered: boolean) => (
    <QuestionClock
      getElapsedMs={() => Date.now() - startedAt}
      isAnswered={isAnswered}
      questionId="a"
    />
  );
  render(clock(false));
  pass(75);
  expect(shown()).toHaveTextContent('1:15');
  // `getElapsedMs` keeps growing after the answer; the display must stay at 1:15 nonetheless.
  screen.rerender(clock(true));
  pass(30);
  expect(shown()).toHaveTextContent('1:15');
});
