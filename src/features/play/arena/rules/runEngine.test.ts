import type { Question } from '../../../../api/shapes/questions';
import {
  answerQuestion,
  applyLifeline,
  bankPot,
  createRun,
  questionSeconds,
  runSummary,
  tickRunClock,
  walkAway,
  type RunState,
} from './runEngine';
import { RUN_MODES } from './runModes';
import { runOutcome } from './runOutcome';
import { runAttempts, runSessionPayload } from './runRecords';

const DIFFICULTIES = ['EASY', 'MEDIUM', 'HARD'] as const;

/** The second option is the right one. */
const questions = (count: number, more: (at: number) => Partial<Question> = () => ({})) =>
  Array.from({ length: count }, (_, at): Question => ({
    _id: `q${at}`,
    question: `Question ${at}`,
    options: ['A', 'B', 'C', 'D'],
    answerIndex: 1,
    difficulty: DIFFICULTIES[at % 3],
    _subTopicId: 's1',
    _mainTopic: ['History', 'Polity'][at % 2],
    ...more(at),
  }));

const begin = (modeId: string, deck = questions(50)) =>
  createRun(modeId, deck, { random: () => 0 })!;

/** Moves: ✓ right, ✗ wrong, ⌛ timed out, w walk away, b bank, s skip. */
function play(run: RunState, moves: string, elapsedMs = 1000): RunState {
  return [...moves].reduce((state, move) => {
    if (move === 'w') return walkAway(state);
    if (move === 'b') return bankPot(state);
    if (move === 's') return applyLifeline(state, 'skip');
    const choice = move === '✓' ? 1 : move === '✗' ? 0 : null;
    return answerQuestion(state, choice, elapsedMs, () => 0);
  }, run);
}

test.each([
  // mode, moves, status, score, outcome
  ['survival', '✓✓✓✗✓✗✗', 'lost', 430, 'Out of lives'],
  ['suddendeath', '✓✓✗', 'lost', 210, 'Sudden death'],
  ['millionaire', '✓✓✓✓✗', 'lost', 0, 'Out of lives'],
  ['millionaire', '✓✓✓✓✓✗', 'lost', 1000, 'Out of lives'],
  ['millionaire', '✓✓✓✓✓✓✓w', 'banked', 4000, 'Walked away'],
  ['boss', '✓✓✓✓✓✓', 'won', 100, 'The Examiner defeated'],
  ['boss', '✗⌛✗✗✗', 'lost', 0, 'The Examiner won'],
  ['perfect10', '✓✓✓✓✓✓✓✓✓✗✓✓✓✓✓✓✓✓✓✓', 'won', 2710, 'Perfect 10'],
  ['streak', '✓✓✗✓✓✓✗✗', 'lost', 3, 'Out of lives'],
  ['double', '✓✓✓b✓✗', 'running', 400, 'In progress'],
  ['risk', '✓✓b✓✓✓', 'running', 200, 'In progress'],
  ['tower', '✓✓✓✗✓✗✗', 'lost', 3, 'Out of lives'],
  ['journey', '✓✓✗✓✓', 'running', 650, 'In progress'],
  ['treasure', '✓✓✓✓✓✓✓✓✓✓✓✓', 'won', 230, 'All keys found'],
  ['conquest', '✓✓✓✓✓✓', 'won', 2, 'Map conquered'],
  ['mystery', '✓✓✗✓', 'running', 450, 'In progress'],
  ['rescue', '✓✗✓', 'running', 2, 'In progress'],
  ['accuracy', '✓✗✗', 'running', 33, 'In progress'],
])('%s: %s', (modeId, moves, status, score, outcome) => {
  const run = play(begin(modeId), moves);
  expect(run).toMatchObject({ status, score });
  expect(runOutcome(run).label).toBe(outcome);
  // A run that is over stays as it ended.
  if (status !== 'running') expect(play(run, '✓✗⌛bw')).toBe(run);
});

test.each([
  ['boss', '✓✓✓✓✓', 'Cleared every question', 'good'],
  ['perfect10', '✓✓✓✓✓', 'Cleared every question', 'good'],
  ['tower', '✓✓✗✓✓', 'Answered every question', 'good'],
  ['survival', '✓✗✓✗✓', 'Answered every question', 'warn'],
  ['speed', '✗✗✗✗✗', 'Answered every question', 'danger'],
  ['timeattack', '⌛⌛⌛⌛⌛', 'Answered 0 of 5', 'danger'],
  ['timeattack', '✓✓⌛✓✓', 'Answered 4 of 5', 'good'],
  ['millionaire', '✓✓✓✓✓', 'Cleared every question', 'good'],
  ['millionaire', '✓✓s✓✓', 'Cleared 4 of 5', 'good'],
  ['levels', '✗✗✓✓✓', 'Expert tier cleared', 'warn'],
  ['levels', '✓✓✓✓✗', 'Answered every question', 'good'],
  ['rescue', '✓✓✓✓✓', 'Rescue run complete', 'good'],
])('at the end of its list, %s with %s has: %s', (modeId, moves, label, tone) => {
  const run = play(begin(modeId, questions(5)), moves);
  expect(run.status).toBe('won');
  expect(runOutcome(run)).toEqual({ label, tone });
});

test('a finished run for prizes says how many questions were cleared', () => {
  const all = questions(15);
  expect(runOutcome(play(begin('millionaire', all), '✓'.repeat(15))).label).toBe('Cleared all 15');
  const skipped = play(begin('millionaire', all), `s${'✓'.repeat(14)}`);
  expect(runOutcome(skipped).label).toBe('Cleared 14 of 15');
});

test('points at stake are banked when the questions run out', () => {
  expect(play(begin('double', questions(5)), '✓✓✗✓✓')).toMatchObject({ score: 200, pot: 0 });
});

test('answers add and cost time on the clock of a whole run, which ends the run at zero', () => {
  const run = play(begin('beattheclock'), '✓✗');
  expect(run.clockSeconds).toBe(48);
  expect(play({ ...run, clockSeconds: 2 }, '✗').status).toBe('timeup');
  expect(tickRunClock({ ...run, clockSeconds: 1 })).toMatchObject({
    clockSeconds: 0,
    status: 'timeup',
  });
});

test.each([
  [0, 200],
  [10_000, 110],
  [20_000, 20],
  [60_000, 20],
])('an answer after %d ms earns %d for its speed', (elapsedMs, score) => {
  expect(play(begin('speed'), '✓', elapsedMs).score).toBe(score);
});

test('the difficulty follows the player', () => {
  const difficultyOf = ({ questions: deck, index }: RunState) => deck[index]?.difficulty;
  let run = begin('adaptive', questions(36));
  const met = [difficultyOf(run)];
  for (const move of '✓✓✓✗✗') {
    run = play(run, move);
    met.push(difficultyOf(run));
  }
  expect(met).toEqual(['MEDIUM', 'MEDIUM', 'HARD', 'HARD', 'HARD', 'MEDIUM']);
  expect(new Set(run.results.map(({ question }) => question._id)).size).toBe(5);
  expect(play(run, '✓'.repeat(20))).toMatchObject({ status: 'won', results: { length: 20 } });
});

test('each lifeline works once, and only for the current question', () => {
  const run = applyLifeline(begin('millionaire'), 'fifty', () => 0);
  expect(run.hiddenOptions).toHaveLength(2);
  expect(run.hiddenOptions).not.toContain(1);
  expect(applyLifeline(run, 'fifty')).toBe(run);
  const longer = applyLifeline(run, 'time');
  expect(questionSeconds(longer)).toBe(75);
  const next = applyLifeline(longer, 'skip');
  expect(next).toMatchObject({ index: 1, skipped: 1, hiddenOptions: [], extraSeconds: 0 });
  expect(play(next, '✓').score).toBe(200);
});

test('every mode reaches its end with any number of questions, and asks none twice', () => {
  for (const { id, meta } of RUN_MODES) {
    for (const count of meta ? [] : [1, 5, 14, 60]) {
      const deck = questions(count, (at) => ({ _mainTopic: undefined, difficulty: String(at) }));
      const run = play(begin(id, deck), '✓✗'.repeat(count + 1));
      expect([id, count, run.status]).not.toContain('running');
      expect(run.results.length).toBeLessThanOrEqual(count);
    }
  }
  expect(createRun('survival', [])).toBeNull();
});

test('the summary of a run, and what is sent to the service', () => {
  const run = play(
    begin(
      'survival',
      questions(9, (at) => (at ? {} : { _subTopicId: '' })),
    ),
    '✓⌛✗',
  );
  expect(runSummary(run)).toEqual({
    score: 100,
    answered: 3,
    correct: 1,
    wrong: 2,
    skipped: 0,
    accuracy: 33,
    bestStreak: 1,
    totalMs: 3000,
  });
  // A question without a place in the syllabus can't be revised.
  expect(runAttempts(run, 'u1')).toMatchObject([
    { questionId: 'q1', selectedAnswer: null, isTimedOut: true, isCorrect: false },
    { questionId: 'q2', selectedAnswer: 0, correctAnswer: 1, source: 'arena-run' },
  ]);
  expect(runSessionPayload(run, 'Exam')).toMatchObject({
    outcome: 'quit',
    label: 'Survival Quiz',
    questionResults: { length: 3 },
  });
});
