/*
 * Plays one round of each quick game through `GameBoard` and checks two things: the verdict handed
 * out, and the marks shown once the round is revealed. `play` deals a round from a fixed question
 * and collects verdicts in a shared list; its `reveal` then renders the same round as over, which
 * a real play does after a verdict or a timeout. Several tests go on pressing after the answer, to
 * pin down that a round yields one verdict at the most.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { doubleTap, tap } from '../../../../../jest/tap';
import type { Question } from '../../../../api/shapes/questions';
import { buildRounds, type GameRound } from '../rules/gameRounds';
import { GAMES, type GameKind } from '../rules/questionGames';
import type { BoardVerdict } from './boardTypes';
import { GameBoard } from './GameBoard';

// The miss flash of Type It ends on a timer, which a test moves forward with `wait`.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const LINES = 'A. First\nB. Second\nC. Third';
/**
 * Each text has the layout that its game is built from: lettered lines for three of them, a blank
 * for Type It, plain options for Odd One Out.
 */
const questions: Record<GameKind, Omit<Question, '_id'>> = {
  intruder: { question: 'Which is no river?', options: ['Ganga', 'Thar', 'Krishna', 'Kaveri'] },
  timeline: { question: `Order the events:\n${LINES}`, options: ['C, A, B', 'A, B, C'] },
  pairup: {
    question: `Match the following:\nList I\n${LINES}\nList II\ni) One\nii) Two\niii) Three`,
    options: ['A-i, B-ii, C-iii', 'A-ii, B-i, C-iii'],
  },
  truefalse: {
    question: `Which of the following statements are correct?\n${LINES}`,
    options: ['A and B', 'B and C'],
  },
  typeit: { question: 'The capital is ____.', options: ['Jakarta', 'Bandung', 'Surabaya'] },
};
/**
 * The option at index 1, "Thar", is the odd one. The other kinds fall back to index 0, so the
 * right order in Timeline is C, A, B.
 */
const rightAnswers: Partial<Record<GameKind, number>> = { intruder: 1 };

const verdicts: BoardVerdict[] = [];

/** Renders the board of one round. `reveal` ends the round, as the first verdict or its time does in a play. */
function play(kind: GameKind) {
  // The list is shared by the whole file, so it is emptied here and not replaced: the callback
  // below pushes into this same array.
  verdicts.length = 0;
  const game = GAMES.find(({ id }) => id === kind)!;
  const question = { ...questions[kind], _id: kind, answerIndex: rightAnswers[kind] ?? 0 };
  // The constant in place of a random number deals the same round every time. The True or False
  // test needs this, as it plays a second round with the answers read from the first.
  const round = buildRounds(game, [question], () => 0.99)[0]!;
  const boardOf = (shown: GameRound, revealed: boolean) => (
    <GameBoard
      round={shown}
      accent={game.accent}
      fontPx={20}
      revealed={revealed}
      onResolve={(verdict) => verdicts.push(verdict)}
    />
  );
  render(boardOf(round, false));
  // Passes the same round again, so the board keeps its key and with it the player's taps. Only
  // `revealed` changes.
  return { round, reveal: () => screen.rerender(boardOf(round, true)) };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/**
 * The labels in the order of the rows on screen, so an expected list also tells which row got
 * which mark.
 */
const marks = () =>
  screen
    .queryAllByLabelText(/^(Right|Wrong|You judged it .*|Not judged)$/)
    .map((mark) => mark.props['aria-label'] as string);

test('Odd One Out: the first tap counts', () => {
  const { reveal } = play('intruder');
  // Collected before the first tap, while no choice is disabled yet. "Ganga" is among them and
  // gets pressed twice.
  const others = screen.getAllByRole('button');
  press('Ganga');
  others.forEach((button) => fireEvent.press(button));
  expect(verdicts).toEqual([{ correct: false, partial: null, selected: 0 }]);
  reveal();
  // Sorted because the choices may be dealt in another order than the options were written.
  expect(marks().sort()).toEqual(['Right', 'Wrong']);

  // A round that ends without a tap marks just the right choice, and a late tap on it yields no
  // verdict.
  screen.unmount();
  play('intruder').reveal();
  expect(marks()).toEqual(['Right']);
  press('Thar');
  expect(verdicts).toEqual([]);
});

// The tiles start as Second, Third, First. One step down gives Third, Second, First, with one of
// three in place. The second step must carry on with "Second", which gives Third, First, Second,
// the right order.
test.each<[string, number, BoardVerdict, string[]]>([
  ['one tap', 1, { correct: false, partial: 1 / 3 }, ['Right', 'Wrong', 'Wrong']],
  ['two quick taps', 2, { correct: true, partial: 1 }, ['Right', 'Right', 'Right']],
])('Timeline: after %s on the arrow of the first tile', (_, taps, verdict, expected) => {
  const { reveal } = play('timeline');
  for (let at = 0; at < taps; at++) {
    // Another tile has moved under the finger by now.
    tap(screen.getAllByRole('button', { name: /^Move down/ })[0]!, 100);
  }
  press('Check');
  // The second press must not add a verdict.
  press('Check');
  expect(verdicts).toEqual([verdict]);
  reveal();
  expect(marks()).toEqual(expected);
  expect(screen.getByText('Correct order: Third → First → Second')).toBeVisible();
});

test('Pair Up: once all have a partner, the right pairs count', () => {
  const { reveal } = play('pairup');
  // No row on the left is chosen yet, so this tap pairs nothing and the button keeps asking for
  // all three pairs.
  press('One');
  expect(screen.getByRole('button', { name: 'Pair all 3' })).toBeDisabled();
  // First and One belong together, while the other two partners are swapped: one right pair of
  // three.
  for (const [left, right] of [
    ['First', 'One'],
    ['Second', 'Three'],
    ['Third', 'Two'],
  ] as const) {
    press(left);
    press(right);
  }
  press('Check');
  // The round has been judged: this tap must not change its marks.
  press('Second, pair 2');
  expect(verdicts).toEqual([{ correct: false, partial: 1 / 3 }]);
  reveal();
  expect(marks()).toEqual(['Right', 'Wrong', 'Wrong']);
  expect(screen.getByText('Second → Two')).toBeVisible();
});

test('True or False: a double tap judges one statement, and unjudged ones count as wrong', () => {
  const { round, reveal } = play('truefalse');
  if (round.kind !== 'truefalse') throw new Error();
  // Read from the dealt cards, so the test doesn't depend on the order in which the statements
  // come.
  const [one, two, three] = round.cards.map(({ isTrue }) => (isTrue ? 'True' : 'False'));
  const other = two === 'True' ? 'False' : 'True';
  doubleTap(() => screen.getByRole('button', { name: one }));
  expect(screen.getByText('Statement 2 of 3')).toBeVisible();
  // The second statement is judged wrongly on purpose, the third rightly, which makes two of
  // three.
  press(other);
  press(three!);
  expect(verdicts).toEqual([{ correct: false, partial: 2 / 3 }]);
  reveal();
  expect(marks()).toEqual(['You judged it right', 'You judged it wrong', 'You judged it right']);

  // The time runs out after one judgement: the two statements left are marked as not judged.
  screen.unmount();
  const late = play('truefalse');
  press(one!);
  late.reveal();
  expect(marks()).toEqual(['You judged it right', 'Not judged', 'Not judged']);
});

describe('Type It', () => {
  // The board reads its text when the field is submitted, so both events are needed for one try.
  const type = (text: string) => {
    fireEvent.changeText(screen.getByLabelText('Your answer'), text);
    fireEvent(screen.getByLabelText('Your answer'), 'submitEditing');
  };

  // The misses before the right answer set the share: none 1, one 0.6, two 0.35. A third miss ends
  // the round with 0. The spaces around "Jakarta" must not count as a miss.
  it.each<[string, string[], BoardVerdict]>([
    ['at once', ['jakarta'], { correct: true, partial: 1 }],
    ['after one miss', ['Bandung', ' Jakarta '], { correct: true, partial: 0.6 }],
    ['after two misses', ['Bandung', 'Medan', 'Jakarta'], { correct: true, partial: 0.35 }],
    ['never', ['Bandung', 'Medan', 'Surabaya'], { correct: false, partial: 0 }],
  ])('right %s', (_, texts, verdict) => {
    const { reveal } = play('typeit');
    texts.forEach(type);
    expect(verdicts).toEqual([verdict]);
    reveal();
    expect(screen.getByText('Jakarta')).toBeVisible();
    expect(marks()).toEqual(['Right']);
  });

  it('helps after each miss, and empties the field', () => {
    play('typeit');
    // Blank text is no try: it must cost nothing and bring no hint.
    type('   ');
    expect(screen.queryByText('7 characters.')).toBeNull();
    type('Bandung');
    // The second half of a double tap has nothing to send.
    fireEvent(screen.getByLabelText('Your answer'), 'submitEditing');
    expect(screen.getByText('7 characters.')).toBeVisible();
    expect(marks()).toEqual(['Wrong']);
    // As long as the flash in the board lasts; the mark has to be gone by then.
    wait(400);
    expect(marks()).toEqual([]);
    // The options come after the second miss, not after the first.
    expect(screen.queryByRole('button', { name: 'Jakarta' })).toBeNull();
    type('Medan');
    expect(screen.getByText('Starts with "J" · 7 characters.')).toBeVisible();
    // A wrong pick ends the round with nothing, and the right one pressed after it comes too late.
    press('Surabaya');
    press('Jakarta');
    expect(verdicts).toEqual([{ correct: false, partial: 0 }]);
  });
});
