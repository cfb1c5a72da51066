/*
 * Makes memory tasks: sequences of digits, letters or colours, an n-back run of letters, and
 * patterns on a grid of squares. Sequences and grids share one form, in which what is shown and
 * what must be tapped are both lists of indexes into `pad`, and a variant differs mainly in how it
 * turns the first list into the second. N-back works differently: it draws one run of letters for
 * the whole set and makes a true-or-false problem from each letter that has one far enough before
 * it.
 */
import { clampBetween } from '../../../../../core/clampBetween';
import { INK_COLOURS } from '../inkColours';
import type { LevelParams } from '../levels';
import { hashSeed, makeRng, randomInt, type Random } from '../random';
import {
  drawDifferent,
  drawOther,
  generatorOf,
  type BrainProblem,
  type PadKey,
  type ProblemMaker,
  type SequenceProblem,
} from './problem';

// Something is shown item by item, and asked for once it is gone.

const keysOf = (labels: string): PadKey[] => [...labels].map((label) => ({ label }));
/**
 * Each digit stands at its own index, so here an index equals the digit it shows.
 */
const DIGIT_PAD = keysOf('0123456789');
/**
 * Fourteen consonants, matching the largest pad size allowed below. Smaller pads take the first
 * ones.
 */
const LETTER_PAD = keysOf('BFHJKLMPQRTVXZ');
const COLOUR_PAD = INK_COLOURS.map(({ label, hex }) => ({ label, color: hex }));

const shownItems = ({ span = 3 }: LevelParams) => clampBetween(span, 2, 12);
const shownMs = ({ showMs = 700 }: LevelParams) => Math.max(220, showMs);

interface Task {
  what: string;
  pad: PadKey[];
  padColumns?: number;
  recallPrompt?: string;
  /**
   * Turns the shown indexes into those to tap; without it, the sequence itself is the answer.
   */
  answerOf?: (sequence: number[]) => number[];
}

function makeSpan(params: LevelParams, random: Random, task: Task): SequenceProblem {
  const { what, pad, padColumns = 5, recallPrompt = 'Tap them in the same order' } = task;
  const sequence: number[] = [];
  for (let item = 0; item < shownItems(params); item++) {
    // Avoids the same key twice in a row, which would be hard to see as two items. The first item
    // has nothing before it and is taken as drawn.
    sequence.push(drawOther(() => randomInt(random, 0, pad.length - 1), sequence.at(-1)));
  }
  return {
    kind: 'sequence',
    prompt: `Watch the ${what}`,
    recallPrompt,
    sequence,
    pad,
    padColumns,
    answer: task.answerOf?.(sequence) ?? sequence,
    ordered: true,
    showMs: shownMs(params),
    value: sequence.length,
  };
}

const digits = { what: 'digits', pad: DIGIT_PAD };

function makeRunning(params: LevelParams, random: Random): SequenceProblem {
  // Never asks for more than is shown: a tail of 5 with a span of 4 becomes 4. The prompt and the
  // answer use this same limited number.
  const tail = clampBetween(params.tail ?? 3, 2, shownItems(params));
  return makeSpan(params, random, {
    ...digits,
    recallPrompt: `Tap the LAST ${tail}, in order`,
    answerOf: (sequence) => sequence.slice(-tail),
  });
}

const generateSequences = generatorOf({
  digits: (params, random) => makeSpan(params, random, digits),
  reverse: (params, random) =>
    makeSpan(params, random, {
      ...digits,
      recallPrompt: 'Tap them in REVERSE order',
      // Copies first, because `reverse` works in place and would also turn round the sequence that
      // is shown.
      answerOf: (sequence) => [...sequence].reverse(),
    }),
  running: makeRunning,
  letters: (params, random) =>
    makeSpan(params, random, {
      what: 'letters',
      pad: LETTER_PAD.slice(0, clampBetween(params.padSize ?? 8, 6, 14)),
    }),
  colours: (params, random) =>
    makeSpan(params, random, {
      what: 'colours',
      pad: COLOUR_PAD.slice(0, clampBetween(params.padSize ?? 4, 3, 6)),
      padColumns: 3,
    }),
});

/**
 * Shared by the run and its problems, which must agree on the distance.
 */
const stepsBack = ({ n = 1 }: LevelParams) => clampBetween(n, 1, 4);

/** The letters of a run; each problem asks about one of them and the one `back` letters before it. */
export function nBackLetters(params: LevelParams, seed: string, length: number): string[] {
  const random = makeRng(hashSeed(seed));
  const back = stepsBack(params);
  const inPlay = LETTER_PAD.slice(0, clampBetween(params.padSize ?? 6, 4, 14));
  const drawn: number[] = [];
  for (let at = 0; at < length; at++) {
    // Undefined for the first `back` letters, which have nothing to match and are drawn freely.
    const earlier = drawn[at - back];
    // Plans a match about a third of the time. Otherwise `drawOther` avoids the earlier letter, so
    // chance matches hardly add to that share.
    const repeats = earlier !== undefined && random() < 0.33;
    const draw = () => randomInt(random, 0, inPlay.length - 1);
    drawn.push(repeats ? earlier : drawOther(draw, earlier));
  }
  return drawn.map((index) => inPlay[index]!.label);
}

function generateNBack(params: LevelParams, seed: string, count: number): BrainProblem[] {
  const back = stepsBack(params);
  // The extra letters open the run and get no problem of their own: 10 problems at 2 back need 12
  // letters.
  const letters = nBackLetters(params, seed, count + back);
  // After the slice, `at` counts from the first letter asked about, so `letters[at]` is the one
  // exactly `back` places before it.
  return letters.slice(back).map((prompt, at) => ({
    kind: 'truefalse',
    prompt,
    instruction: `Same as ${back} back?`,
    answer: prompt === letters[at],
    value: 0,
    nBack: back,
  }));
}

/**
 * N-back can't use `generatorOf`, whose makers draw each problem without knowing the others.
 */
export const generateSpanProblems = (params: LevelParams, seed: string, count: number) =>
  (params.modeId === 'nback' ? generateNBack : generateSequences)(params, seed, count);

interface GridTask {
  prompt?: string;
  recallPrompt: string;
  ordered?: boolean;
  /** Where the user has to tap for a lit square, in a grid of `side` by `side`. */
  moved?: (row: number, column: number, side: number) => [row: number, column: number];
}

/**
 * Takes the description of a variant and returns its maker; the grid size and the squares are
 * drawn anew for each problem.
 */
const gridMaker =
  ({
    prompt = 'Watch the squares',
    recallPrompt,
    ordered = false,
    moved,
  }: GridTask): ProblemMaker =>
  (params, random) => {
    const side = clampBetween(params.gridSize ?? 3, 3, 6);
    const squares = side * side;
    // At least one square stays dark.
    const lit = clampBetween(shownItems(params), 2, squares - 1);
    // Different squares, so none lights up twice. This ends because `lit` is smaller than the
    // number of squares.
    const sequence = drawDifferent(lit, () => randomInt(random, 0, squares - 1));
    // Squares are numbered row by row: on a side of 3, square 5 is row 1, column 2.
    const squareToTap = (square: number) => {
      if (!moved) return square;
      const [row, column] = moved(Math.floor(square / side), square % side, side);
      return row * side + column;
    };
    return {
      kind: 'sequence',
      prompt,
      recallPrompt,
      sequence,
      pad: Array.from({ length: squares }, () => ({ label: '' })),
      padColumns: side,
      answer: sequence.map(squareToTap),
      ordered,
      showMs: shownMs(params),
      value: lit,
    };
  };

export const generateGridProblems = generatorOf({
  recall: gridMaker({ recallPrompt: 'Tap the squares that lit up' }),
  path: gridMaker({
    prompt: 'Watch the path',
    recallPrompt: 'Retrace it in the same order',
    ordered: true,
  }),
  mirror: gridMaker({
    recallPrompt: 'Tap the MIRROR image (left ↔ right)',
    // On a side of 3, square 3 at the left edge becomes square 5 at the right edge of the same
    // row.
    moved: (row, column, side) => [row, side - 1 - column],
  }),
  rotate: gridMaker({
    recallPrompt: 'Tap the pattern turned a quarter-turn RIGHT',
    // The old column becomes the row, and the top row becomes the last column: on a side of 3,
    // square 1 (top middle) moves to 5 (right middle).
    moved: (row, column, side) => [column, side - 1 - row],
  }),
});
