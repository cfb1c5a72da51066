/*
 * Renders the board with real problems from the game rules and checks what a player can see and
 * press. The helper show builds a run, takes one of its problems and fills in an idle state that
 * each test overrides. Because every handler is a mock, a press can be traced to the one call it
 * should make. Colours and sizes are read from the flattened styles of the buttons.
 */
import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';
import { findBrainMode } from '../rules/catalogue';
import { makeFair } from '../rules/fairness';
import { createBrainRun } from '../rules/run';
import { boardColors, type BoardProps } from './boardTypes';
import { BrainProblemBoard } from './BrainProblemBoard';

const handlers = {
  onDigit: jest.fn(),
  onBack: jest.fn(),
  onClear: jest.fn(),
  onSubmit: jest.fn(),
  onBool: jest.fn(),
  onPick: jest.fn(),
  onUndo: jest.fn(),
};
// The mocks are shared, and the count of calls below would otherwise include those of earlier
// tests.
beforeEach(() => jest.clearAllMocks());

interface Shown extends Partial<BoardProps> {
  level?: number;
  /** Which problem of the level. */
  at?: number;
  /** How it was answered, if it was. */
  correct?: boolean;
}

/**
 * The game is written as engine and mode, so "calc:sprint" is the mode sprint of calc. Whatever
 * isn't level, at or correct goes to the board as a prop.
 */
function show(game: string, { level = 1, at = 0, correct, ...state }: Shown = {}) {
  const [engineId, modeId] = game.split(':') as [string, string];
  const run = createBrainRun({ mode: findBrainMode(engineId, modeId)!, level });
  // The seed is fixed for each game, so the same problems come up every time. The texts and
  // positions expected below depend on it.
  const problem = makeFair(run, `${game}:1`).problems[at]!;
  // Leaving correct out means that the problem isn't answered yet, which differs from false.
  const verdict = correct === undefined ? null : { correct, answer: problem.answer };
  const idle = { draft: '', revealStep: -1, picks: [], flipped: [], matched: [], flips: 0 };
  render(
    <BrainProblemBoard
      {...{ run, problem, verdict, fontPx: 16, ...idle, ...handlers, ...state }}
    />,
  );
  return problem;
}
const buttons = () => screen.queryAllByRole('button');
const button = (name: string) => screen.getByRole('button', { name });

type Control = [game: string, name: string, handler: keyof typeof handlers, given: unknown[]];
/**
 * The last column lists the exact arguments. Picks are positions from 0, so the cell named "Square
 * 3" reports 2.
 */
const controls: Control[] = [
  ['calc:sprint', '7', 'onDigit', ['7']],
  ['calc:sprint', 'Clear', 'onClear', []],
  ['calc:sprint', 'Delete last digit', 'onBack', []],
  ['calc:sprint', 'Submit', 'onSubmit', []],
  ['calc:check', 'Correct', 'onBool', [true]],
  ['calc:check', 'Wrong', 'onBool', [false]],
  ['switch:stroop', 'Red', 'onPick', [1]],
  ['scan:find', '27', 'onPick', [2]],
  ['span:digits', '4', 'onPick', [4]],
  ['span:digits', 'Undo', 'onUndo', []],
  ['grid:path', 'Square 3', 'onPick', [2]],
  ['pairs:match', 'Face-down card', 'onPick', [0]],
];

test.each(controls)('%s: %s', (game, name, handler, given) => {
  // The draft enables Submit, and the pick gives Undo something to take back.
  show(game, { draft: '1', picks: [5] });
  // Several controls can share a name, as the face-down cards do; the first of them is at position
  // 0.
  fireEvent.press(screen.getAllByRole('button', { name })[0]!);
  expect(handlers[handler]).toHaveBeenCalledWith(...given);
  // Adds up the calls of all the handlers, so a press that also set off a second one would fail.
  expect(Object.values(handlers).flatMap(({ mock }) => mock.calls)).toHaveLength(1);
});

test.each([
  ['calc:sprint', 'Answer: 10'],
  ['calc:check', /^That one was (correct|wrong)$/],
  ['switch:stroop', 'Missed it'],
  ['scan:find', 'Missed it'],
  ['span:digits', 'Answer: 5 6 8'],
  ['grid:path', 'Missed it'],
  ['pairs:match', 'Ran out of flips'],
])('after a wrong answer %s says so, and takes no other', (game, text) => {
  show(game, { draft: '1', picks: [5], correct: false });
  expect(screen.getByText(text)).toBeTruthy();
  // Covers every button on the board, not just the one that gave the answer.
  for (const control of buttons()) expect(control).toBeDisabled();
});

test('while a sequence plays, its key alone is lit, and none can be tapped', () => {
  // Step 1 is the second of the sequence. The same problem is answered 5 6 8 above, so the 6 must
  // be lit while 5 and 8 look alike.
  show('span:digits', { revealStep: 1 });
  const groundOf = (name: string) => StyleSheet.flatten(button(name).props.style).backgroundColor;
  expect(groundOf('6')).toBe(boardColors.usual);
  expect(groundOf('5')).toBe(groundOf('8'));
  for (const key of buttons()) expect(key).toBeDisabled();
  expect(screen.queryByText('Tap them in the same order')).toBeNull();
});

test('every cell that would have been right is marked', () => {
  // Of 10, 25, 20 and 22, only 25 is odd and only 22 isn't a multiple of 5. Both cells are
  // expected to be marked, in the order in which they are shown.
  const problem = show('logic:oddnum', { at: 2, correct: true });
  const marked = buttons().filter(
    ({ props }) => StyleSheet.flatten(props.style).borderColor === boardColors.right,
  );
  expect(marked.map((cell) => within(cell).getByText(/\d/).props.children)).toEqual(['25', '22']);
  expect(problem).toMatchObject({ cells: ['10', '25', '20', '22'] });
  expect(screen.getByText('Correct')).toBeTruthy();
});

test.each(['grid:recall', 'grid:path', 'grid:rotate', 'grid:mirror', 'pairs:match'])(
  'at the largest text, a finger still hits the smallest squares of %s',
  (game) => {
    // Kept so that the window can be put back for the tests that follow.
    const usual = Dimensions.get('window');
    // Set before rendering, as the board takes its measures from the window.
    Dimensions.set({ window: { ...usual, width: 360, height: 740 } });
    show(game, { level: 1000, fontPx: 26 });
    const sizes = buttons().map(({ props }) => StyleSheet.flatten(props.style).minHeight);
    // The sizes are read by now. The board is removed before the window changes back, so that it
    // isn't laid out again, and the check comes last, so that a failure can't leave the small
    // window behind.
    screen.unmount();
    Dimensions.set({ window: usual });
    expect(Math.min(...sizes)).toBeGreaterThanOrEqual(44);
  },
);

test('the right option stands out from the others', () => {
  show('switch:stroop', { correct: false });
  const borders = buttons().map(({ props }) => StyleSheet.flatten(props.style).borderColor);
  // The answer given was wrong, yet the third option, the right one, is the one marked.
  expect(borders.map((color) => color === boardColors.right)).toEqual([false, false, true]);
});
