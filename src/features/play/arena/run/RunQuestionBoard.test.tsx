/*
 * Renders the question board for plays made with the real run functions, and checks its labels,
 * its texts and which taps reach the callbacks. The `getBy` queries throw when nothing matches, so
 * a bare call is a check in itself. The `pure` entry doesn't clean up after a test, hence the
 * explicit unmount.
 */
import { fireEvent, render, screen, within } from '@testing-library/react-native/pure';
import type { Question } from '../../../../api/shapes/questions';
import { createRun } from '../rules/runEngine';
import { getRunMode, RUN_MODES } from '../rules/runModes';
import { moveOn, showAnswer, startPlay, takeLifeline, type RunPlay } from './runPlay';
import { RunQuestionBoard } from './RunQuestionBoard';

/** The second option is the right one. */
const questions = Array.from({ length: 15 }, (_, at): Question => ({
  _id: `q${at}`,
  question: `Question ${at + 1}?`,
  options: ['One', 'Two', 'Three', 'Four', 'Five', 'Six', 'Seven'],
  answerIndex: 1,
}));
const begin = (modeId: string, dealt = questions) => startPlay(createRun(modeId, dealt)!);
/**
 * The index of "Two", which the board calls B.
 */
const RIGHT = 1;
/**
 * Answers one question per pick and moves past each, so the play ends at the next question with no
 * answer shown. A null pick means that no option was chosen.
 */
const after = (play: RunPlay, ...picks: (number | null)[]) =>
  picks.reduce((now: RunPlay, pick) => moveOn(showAnswer(now, pick, 1000)), play);

function show(play: RunPlay) {
  const taps = { onAnswer: jest.fn(), onLifeline: jest.fn(), onWalkAway: jest.fn() };
  const mode = getRunMode(play.run.modeId)!;
  render(<RunQuestionBoard mode={mode} play={play} fontPx={16} {...taps} />);
  return taps;
}

afterEach(() => screen.unmount());

test('while an answer is shown, the streak includes it, but the lives don’t yet', () => {
  const before = after(begin('streak'), RIGHT, RIGHT);
  // Option 6 is "Seven", a wrong pick after two right ones. The streak falls from 2 to 0 and the
  // best stays 2, but the lives still read 3 of 3, as they are taken from the run before this
  // answer.
  const { onAnswer } = show(showAnswer(before, 6, 1000));
  screen.getByLabelText('Question 3');
  screen.getByLabelText('0 in a row, best 2');
  screen.getByLabelText('3 of 3 lives left');
  within(screen.getByRole('button', { name: 'Two' })).getByLabelText('Right');
  within(screen.getByRole('button', { name: 'Seven' })).getByLabelText('Wrong');
  screen.getByText('Wrong, the answer is B');
  fireEvent.press(screen.getByText('Three'));
  expect(onAnswer).not.toHaveBeenCalled();
});

// `Number` turns missing lives into NaN, which fails the comparison, so modes without lives are
// left out along with those that have one.
test.each(RUN_MODES.filter(({ lives }) => Number(lives) > 1).map(({ id, lives }) => [id, lives]))(
  'a run of "%s" shows its %d lives',
  (id, lives) => {
    show(begin(String(id)));
    screen.getByLabelText(`${lives} of ${lives} lives left`);
  },
);

test.each(['journey', 'conquest'])('a run of "%s" leads through subjects', (id) => {
  // The subject arrives with an HTML entity, and the board has to show a plain "&".
  const ofArt = questions.map((question) => ({ ...question, _mainTopic: 'Art &amp; Culture' }));
  show(after(begin(id, ofArt), RIGHT));
  screen.getByLabelText(/^Art & Culture, 1 of \d$/);
  screen.getByText('Art & Culture');
});

test('when the time ran out, only the right option is marked', () => {
  // With no option picked there is nothing to mark as wrong.
  show(showAnswer(begin('survival'), null, 25_000));
  screen.getByLabelText('Right');
  expect(screen.queryByLabelText('Wrong')).toBeNull();
  screen.getByText("Time's up, the answer is B");
  screen.getByLabelText('0 seconds left');
});

test('options that a lifeline has ruled out, and used lifelines, ignore taps', () => {
  const play = takeLifeline(begin('millionaire'), 'fifty');
  const { onAnswer, onLifeline } = show(play);
  const [hidden] = play.run.hiddenOptions;
  // Pressed in turn: a ruled-out option, the right one, the used lifeline and an unused one. Only
  // the second and the fourth may call back.
  for (const text of [questions[0]!.options![hidden!]!, 'Two', '50:50', 'Skip']) {
    fireEvent.press(screen.getByText(text));
  }
  expect(onAnswer.mock.calls).toEqual([[RIGHT]]);
  expect(onLifeline.mock.calls).toEqual([['skip']]);
  // This is the first question, so there is no prize to walk away with yet.
  expect(screen.queryByText(/^Walk away/)).toBeNull();
});

// Four prizes are shown, starting one below the current question but kept within 1 to 15. After 2
// answers question 3 is current and the rows are 5 to 2; after 14 the lowest would be 14, but the
// window stops at 12 so that it stays full.
test.each([
  [0, 4, 1],
  [1, 4, 1],
  [2, 5, 2],
  [12, 15, 12],
  [14, 15, 12],
])('after %i answers the prizes go from question %i down to %i', (answers, highest, lowest) => {
  show(after(begin('millionaire'), ...Array<number>(answers).fill(RIGHT)));
  // The rows are found from top to bottom, so the first is the highest question.
  const rows = screen.getAllByLabelText(/^Question \d+: /).map(({ props }) => props['aria-label']);
  expect(rows).toHaveLength(4);
  expect(rows[0]).toContain(`Question ${highest}:`);
  expect(rows[3]).toContain(`Question ${lowest}:`);
});
