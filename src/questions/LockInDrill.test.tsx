/*
 * Plays the drill through as a user would, with presses and fake time, and checks what it shows,
 * reads out and reports. Time has to be moved on by hand, since the drill measures how long an
 * answer took and ignores presses right after a question appears. The helpers find things by their
 * visible text or by the accessible name of a button.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import type { Question } from '../api/shapes/questions';
import { LockInDrill } from './LockInDrill';

const options = ['Pune', 'Nashik', 'Nagpur'];
const asked = (fields: Partial<Question>): Question => ({ _id: 'q', options, ...fields });

/**
 * The first question gives its right answer as an index, the second as the option's text, which
 * stands at index 2. The doubled backslash leaves the two characters \n in the text, and they have
 * to be shown as a line break.
 */
const questions = [
  asked({ _id: 'a', question: 'First\\nquestion?', answerIndex: 1, explanation: 'Because.' }),
  asked({ _id: 'b', question: 'Second question?', answer: 'Nagpur' }),
];
const onAnswer = jest.fn();
const onClose = jest.fn();
const drill = (visible = true, list = questions) => (
  <LockInDrill visible={visible} questions={list} onClose={onClose} onAnswer={onAnswer} />
);
const option = (name: RegExp) => within(screen.getByRole('button', { name }));
/**
 * Timers may set state, so they run inside `act`, which lets React finish rendering before the
 * next check.
 */
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
const press = (text: string) => fireEvent.press(screen.getByText(text));
/** What screen readers read out. */
const readOut = () =>
  screen
    .UNSAFE_getAllByProps({ accessibilityLiveRegion: 'polite' })
    .flatMap(({ props }) => (typeof props.children === 'string' ? props.children : []))
    .filter(Boolean);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('takes one answer to each question, with the time it took, and ends with the score', () => {
  render(drill());
  screen.getByText('First\nquestion?');
  expect(screen.queryByText('Because.')).toBeNull();
  pass(15 * 60_000);
  press('Pune');
  press('Nashik');
  // The 15 minutes are 900,000 ms and are reported as the maximum of 600,000. The press on Nashik
  // came after the answer and adds no call.
  expect(onAnswer.mock.calls).toEqual([[questions[0], 0, false, 600_000]]);
  screen.getByText('Because.');
  option(/Pune/).getByLabelText('Wrong');
  option(/Nashik/).getByLabelText('Right');

  press('Next question');
  // The second half of a double tap doesn't count as an answer.
  press('Nagpur');
  expect(onAnswer).toHaveBeenCalledTimes(1);
  pass(1500);
  expect(readOut()).toContain('Question 2 of 2. Second question?');
  press('Nagpur');
  // The time counts from when the second question appeared, not from the opening of the drill.
  expect(onAnswer.mock.calls.slice(1)).toEqual([[questions[1], 2, true, 1500]]);

  press('Finish drill');
  screen.getByText('1/2 correct');
  screen.getByText('The ones you missed will come back in Mistake Revision.');
  pass(500);
  expect(readOut()).toContain(
    '1 of 2 correct. The ones you missed will come back in Mistake Revision.',
  );
  press('Back to quiz');
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('starts afresh each time it opens, and stays closed without questions', () => {
  const { rerender } = render(drill());
  pass(500);
  press('Nashik');
  press('Next question');
  screen.getByText('· 2/2');
  // The list is emptied in the same step as the drill closes, as can happen when the caller drops
  // its questions.
  rerender(drill(false, []));
  rerender(drill());
  screen.getByText('· 1/2');
  expect(screen.queryByText('Because.')).toBeNull();

  // Here `visible` stays true, so it is the empty list alone that closes the card.
  rerender(drill(true, []));
  expect(screen.queryByText('Lock it in')).toBeNull();
});
