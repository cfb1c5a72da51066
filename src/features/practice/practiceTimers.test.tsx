/*
 * Tests the practice countdown, its picker and the question clock on fake time. Two helpers move
 * that time: `pass` lets the timers run as on an open screen, while `sleep` shifts only the date
 * and then reports the app as active again. App state events come from a local list of listeners
 * in place of the platform's.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { createListeners } from '../../core/offline/listeners';
import { PracticeCountdown, PracticeTimerPicker } from './PracticeTimer';
import { QuestionClock } from './QuestionClock';

const appStates = createListeners<[AppStateStatus]>();
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
const sleep = (seconds: number) =>
  act(() => {
    // Moves the clock without firing any timer, so the time left must be worked out from the date
    // and not from counted ticks.
    jest.setSystemTime(Date.now() + seconds * 1000);
    appStates.call('active');
  });
const onExpire = jest.fn();
/**
 * Throws unless exactly one text such as 5:00 is on the screen.
 */
const shown = () => screen.getByText(/^\d+:\d\d$/);

beforeEach(() => {
  jest.useFakeTimers();
  // The mock is shared by the tests, so calls from an earlier one would be counted.
  onExpire.mockClear();
  // Returns a `remove` taken from the list, so that unsubscribing works as with the real AppState.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => ({
    remove: appStates.add(listener as (state: AppStateStatus) => void),
  }));
});

test('the countdown turns red for its last two minutes and ends once', () => {
  render(<PracticeCountdown minutes={5} onExpire={onExpire} />);
  expect(shown()).toHaveTextContent('5:00');
  // 300 - 179 leaves 121 seconds, the last one in the first colour; at exactly 120 it changes.
  pass(179);
  expect(shown()).toHaveTextContent('2:01');
  expect(shown()).toHaveStyle({ color: '#6366f1' });
  pass(1);
  expect(shown()).toHaveStyle({ color: '#f43f5e' });
  pass(119);
  expect(shown()).toHaveTextContent('0:01');
  expect(onExpire).not.toHaveBeenCalled();
  pass(1);
  expect(shown()).toHaveTextContent('0:00');
  // A further minute at zero must not call again.
  pass(60);
  expect(onExpire).toHaveBeenCalledTimes(1);

  // New minutes start a new countdown in the same component. The mock isn't cleared in between,
  // hence two calls in all.
  screen.rerender(<PracticeCountdown minutes={10} onExpire={onExpire} />);
  expect(shown()).toHaveTextContent('10:00');
  pass(600);
  expect(onExpire).toHaveBeenCalledTimes(2);
});

test('the countdown goes on while the phone sleeps, and tells on return that it has ended', () => {
  render(<PracticeCountdown minutes={5} onExpire={onExpire} />);
  sleep(100);
  expect(shown()).toHaveTextContent('3:20');
  // Far more than the 200 seconds left: the display stops at zero instead of going negative.
  sleep(3600);
  expect(shown()).toHaveTextContent('0:00');
  expect(onExpire).toHaveBeenCalledTimes(1);
});

test('a cancelled countdown never ends the practice', () => {
  render(<PracticeCountdown minutes={5} onExpire={onExpire} />);
  // Leaves 7 seconds, so the 10 after unmounting run past the end.
  pass(293);
  screen.unmount();
  pass(10);
  expect(onExpire).not.toHaveBeenCalled();
});

test('a choice of minutes closes the picker', () => {
  const onPick = jest.fn();
  const onClose = jest.fn();
  render(<PracticeTimerPicker visible onPick={onPick} onClose={onClose} />);
  fireEvent.press(screen.getByRole('button', { name: '15 min' }));
  expect(onPick).toHaveBeenCalledWith(15);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('the clock follows a question until it is answered', () => {
  // The fake date advances with the timers, so the elapsed time is exact: 75 seconds read 1:15.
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
  screen.rerender(clock(true));
  // The elapsed time goes on growing, to 105 seconds, but an answered question keeps its reading.
  pass(30);
  expect(shown()).toHaveTextContent('1:15');
});
