/*
 * Renders the result page for runs played through the real engine, and checks the review, the
 * rounding of prizes and which buttons are offered. `played` answers a list of choices without any
 * screen, and `show` renders the outcome with an empty code and a best of 0 unless told otherwise.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { answerQuestion, createRun, walkAway, type RunState } from '../rules/runEngine';
import { getRunMode } from '../rules/runModes';
import { RunResults } from './RunResults';

const store = openStore({});
afterAll(store.close);

/**
 * Choice 1, "Godavari", is right in each question, and choice 0 is wrong.
 */
const questions = Array.from({ length: 15 }, (_, at) => ({
  _id: `q${at}`,
  question: `Question ${at + 1}`,
  options: ['Ganga', 'Godavari'],
  answerIndex: 1,
  explanation: `Reason ${at + 1}`,
}));

/**
 * A null choice stands for a question whose time ran out.
 */
const played = (modeId: string, choices: (number | null)[]) =>
  choices.reduce<RunState>(
    (run, choice) => answerQuestion(run, choice, 1000),
    createRun(modeId, questions)!,
  );

function show(run: RunState, { code = '', bestBefore = 0 } = {}) {
  const mode = getRunMode(run.modeId)!;
  const results = { mode, run, code, bestBefore, fontPx: 16, onPlayAgain: jest.fn() };
  render(<RunResults {...results} />, inScreen(store));
}

const buttons = () =>
  screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel as string);

test('the review begins with the wrong answers, each with the right one', () => {
  // Questions 2 and 4 are missed, one by a wrong choice and one by time, which makes "2 to fix".
  // They come first in the review with their details; 1 and 3 follow with the question alone.
  show(played('survival', [1, 0, 1, null]));
  expect(screen.getByText('2 to fix')).toBeTruthy();
  fireEvent.press(screen.getByText('Review answers'));
  const texts = screen
    .getAllByText(/^(Question|You chose|Ran out|Answer|Reason)/)
    .map(({ props }) => props.children as string);
  expect(texts).toEqual([
    'Question 2',
    'You chose: Ganga',
    'Answer: Godavari',
    'Reason 2',
    'Question 4',
    'Ran out of time',
    'Answer: Godavari',
    'Reason 4',
    'Question 1',
    'Question 3',
  ]);
});

test('prizes are rounded, and a score equal to the best one counts as a new best', () => {
  const run = walkAway(played('millionaire', Array<number>(13).fill(1)));
  // The run's score is also 250,000. That is 2.5 lakh, which is shown as 3L.
  show(run, { bestBefore: 250_000 });
  expect(screen.getByText('3L')).toBeTruthy();
  expect(screen.getByText('New personal best')).toBeTruthy();
  expect(buttons()).toContain('Challenge a friend to beat 3L');
});

test.each([
  ['a challenge leads back to it', [0], 'ABC234', ['See the result', 'Back to Arena']],
  ['without an answer there is nothing to challenge with', [], '', ['Play again', 'Back to Arena']],
])('%s', (_, choices, code, wanted) => {
  show(played('suddendeath', choices), { code });
  // `filter(Boolean)` drops buttons that have no accessibility label, so only the named ones are
  // compared.
  expect(buttons().filter(Boolean)).toEqual(wanted);
  // Neither run has a right answer, so with a best of 0 there is nothing to celebrate.
  expect(screen.queryByText('New personal best')).toBeNull();
});
