import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SpokenQuestion } from './SpokenQuestion';

const questions = ['Who?', 'When?\\nOnce', 'Where?'];
const at = (index: number) => (
  <SpokenQuestion text={questions[index]} index={index} total={3}>
    <Text>{index}</Text>
  </SpokenQuestion>
);
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/** The phone reads out only changes of an existing live region. */
const watched = () =>
  screen.UNSAFE_getByProps({ accessibilityLiveRegion: 'polite' }).props.children as string;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the next question is read out with its number, and is on the screen only once', () => {
  render(at(0));
  pass(3000);
  expect(watched()).toBe('');

  screen.rerender(at(1));
  pass(500);
  expect(watched()).toBe('Question 2 of 3. When?\nOnce');
  screen.rerender(at(2));
  pass(50);
  screen.rerender(at(1));
  screen.rerender(at(0));
  pass(1900);
  expect(watched()).toBe('Question 1 of 3. Who?');
  pass(1000);
  expect(watched()).toBe('');

  // Back at the same question before the next one was read out: nothing is new.
  screen.rerender(at(1));
  pass(50);
  screen.rerender(at(0));
  pass(500);
  expect(watched()).toBe('');
});
