import { findBrainMode } from './catalogue';
import type { BrainProblem } from './problems/problem';
import {
  abandonBrainRun,
  brainSummary,
  createBrainRun,
  currentProblem,
  isCorrect,
  submitBrainAnswer,
  tickBrainClock,
  type BrainRun,
} from './run';

// Five to solve in 20 s each, three lives, three stars within 55 s.
const begun = () => createBrainRun({ mode: findBrainMode('calc', 'sprint')!, level: 1 });

/** "+" is a right answer, "-" a wrong one, "." a second. */
function played(moves: string, run = begun()): BrainRun {
  return [...moves].reduce((now, move) => {
    if (move === '.') return tickBrainClock(now);
    const right = Number(currentProblem(now)?.answer);
    return submitBrainAnswer(now, move === '+' ? right : right + 1);
  }, run);
}
const seconds = (count: number) => '.'.repeat(count);
/** Clears the level in `count` seconds, without a time-out. */
const clearedIn = (count: number) =>
  Array.from({ length: 5 }, (_, at) => seconds(Math.floor((count + at) / 5)) + '+').join('');

it.each([
  ['quick and without mistakes', clearedIn(30), { cleared: true, stars: 3, score: 775 }],
  ['just within par', clearedIn(55), { stars: 3, score: 650 }],
  ['a second later', clearedIn(56), { stars: 2, score: 650 }],
  ['one mistake', '-+++++', { cleared: true, stars: 2, score: 875, accuracy: 83 }],
  ['two mistakes', '-+-++++', { cleared: true, stars: 1, score: 825, accuracy: 71 }],
  ['a time-out is a mistake', `${seconds(20)}+++++`, { stars: 2, mistakes: 1, elapsedSeconds: 20 }],
  ['no lives left', '++++---', { cleared: false, stars: 0, score: 80, solved: 4, mistakes: 3 }],
  ['three time-outs', seconds(60), { cleared: false, mistakes: 3, accuracy: 0 }],
  ['what comes after the end counts no more', '---+.+', { solved: 0, elapsedSeconds: 0 }],
])('%s', (_, moves, expected) => {
  expect(brainSummary(played(moves))).toMatchObject(expected);
});

it('goes on with a full clock after a time-out, and records every answer', () => {
  const run = played(`...-${seconds(20)}`);
  expect(run).toMatchObject({ status: 'playing', index: 2, clock: 20, lives: 1 });
  expect(run.results).toMatchObject([
    { correct: false, timedOut: false, seconds: 3 },
    { given: null, correct: false, timedOut: true, seconds: 20 },
  ]);
});

it('giving up ends a run without another mistake, and doesn’t change one that is over', () => {
  const given = abandonBrainRun(played('+-'));
  expect(given).toMatchObject({ status: 'failed', mistakes: 1, lives: 2, score: 20 });
  const cleared = played('+++++');
  expect(abandonBrainRun(cleared)).toBe(cleared);
});

const shown = { prompt: '', value: 0 };
const taps = { ...shown, pad: [], padColumns: 3, showMs: 1, recallPrompt: '', sequence: [] };
const squares: BrainProblem = { ...taps, kind: 'sequence', answer: [10, 1, 2], ordered: false };
const path: BrainProblem = { ...squares, ordered: true };
const cells = { ...shown, kind: 'choice', layout: 'grid', answer: 1, answerIndex: 1 } as const;
const cell: BrainProblem = { ...cells, cells: ['1', '2', '2'] };
const twins: BrainProblem = { ...cell, acceptIndexes: [1, 2] };

it.each([
  ['squares in any order', squares, [2, 10, 1], true],
  ['a square twice', squares, [10, 1, 1], false],
  ['too few squares', squares, [10, 1], false],
  ['a path', path, [10, 1, 2], true],
  ['a path in another order', path, [2, 10, 1], false],
  ['the cell', cell, 1, true],
  ['another cell', cell, 2, false],
  ['the other twin', twins, 2, true],
  ['no twin', twins, 0, false],
])('judges %s', (_, problem, given, expected) => {
  expect(isCorrect(problem, given)).toBe(expected);
});
