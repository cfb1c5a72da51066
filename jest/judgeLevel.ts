/*
 * Plays a generated level and compares two judgements of the same answers. For each problem,
 * `judgeLevel` picks the solver by the game's id, takes likely answers from `answersToTry` and
 * asks both the solver and the app's `isCorrect`. A disagreement, or a problem that nothing fits,
 * becomes a complaint, so a sound level gives an empty list. A game without an entry in `solvers`
 * throws here.
 */
import type { BrainGame } from '../src/features/play/brain/rules/catalogue';
import { makeFair, typedAnswer, type FairProblem } from '../src/features/play/brain/rules/fairness';
import { INK_COLOURS } from '../src/features/play/brain/rules/inkColours';
import { createBrainRun, isCorrect, type BrainAnswer } from '../src/features/play/brain/rules/run';

// Solves levels for the tests, using only what the user sees. The arithmetic is its own: shared with the
// generators, it would share their bugs.

type Fits = (given: BrainAnswer) => boolean;
/** Whether an answer fits a problem, after those `before` it. */
type Solver = (problem: FairProblem, before: readonly FairProblem[]) => Fits;

/**
 * An answer to a choice is its position in this list, so the order must stay that of the cells,
 * options or keys.
 */
function choicesOf(problem: FairProblem): string[] {
  if (problem.kind === 'choice') {
    return problem.cells ?? problem.options.map(({ label }) => label);
  }
  return problem.kind === 'sequence' ? problem.pad.map(({ label }) => label) : [];
}

/** Accepts every choice whose text fits. */
const choice =
  (fits: (text: string, problem: FairProblem, others: string[]) => boolean): Solver =>
  (problem) => {
    const texts = choicesOf(problem);
    // Just this position is taken out, so an equal text elsewhere remains among the others: `twin`
    // and `odd` depend on that.
    const right = texts.map((text, at) => fits(text, problem, texts.toSpliced(at, 1)));
    return (given) => right[Number(given)] ?? false;
  };

const numbersIn = (text: string) => (text.match(/\d+/g) ?? []).map(Number);

/** The value of an expression, with × and ÷ before + and -. */
function valueOf(text: string): number {
  // Each call replaces one step by its result and starts again, innermost brackets first: 2 × (3 +
  // 4) - 5 becomes 2 × 7 - 5, then 14 - 5, then 9.
  const inner = /\(([^()]+)\)/.exec(text);
  if (inner) return valueOf(text.replace(inner[0], String(valueOf(inner[1]!))));
  const product = /(-?[\d.]+) ([×÷]) (-?[\d.]+)/.exec(text);
  // The leftmost step comes first, so 10 - 3 + 2 is 9 and not 5. The spaces tell a subtraction
  // from the sign of a negative number.
  const step = product ?? /(-?[\d.]+) ([+-]) (-?[\d.]+)/.exec(text);
  if (!step) return Number(text);
  const [one, other] = [Number(step[1]), Number(step[3])];
  const results = { '×': one * other, '÷': one / other, '+': one + other, '-': one - other };
  return valueOf(text.replace(step[0], String(results[step[2] as keyof typeof results])));
}

/**
 * Both sides are worked out, so a gap may stand on either: 7 + ? = 12 is true with 5.
 */
const isTrue = (equation: string) => {
  const [left, right] = equation.split(' = ');
  return valueOf(left!) === valueOf(right!);
};
const equation: Solver =
  ({ prompt }) =>
  (given) =>
    isTrue(prompt.replace('?', String(given)));

const differences = (terms: number[]) =>
  terms.slice(1).map((term, before) => term - terms[before]!);

/** What comes next by any rule that a candidate might see in the terms. */
function continuations(terms: number[]): number[] {
  const found: number[] = [];
  const [first = 0, second = 0, third = 0] = terms;
  const last = terms.at(-1)!;
  // Constant first, second or third differences.
  let ends = last;
  // Adding the last entry of every row gives the next term once a row is constant. For 1, 4, 9, 16
  // the rows are 3, 5, 7 and 2, 2, so 16 + 7 + 2 = 25. A row of one entry would be constant by
  // itself and prove nothing.
  for (let row = differences(terms), depth = 1; depth <= 3 && row.length > 1; depth++) {
    ends += row.at(-1)!;
    if (new Set(row).size === 1) found.push(ends);
    row = differences(row);
  }
  // Each term is a multiple of the last one, plus a constant.
  const factor = (third - second) / (second - first);
  // For 2, 5, 11, 23 the factor is 6 / 3 = 2 and the constant 5 - 4 = 1, so 47 follows. If the
  // first two terms are equal, the division by zero ends in NaN, which passes no comparison.
  const next = (term: number) => factor * term + second - factor * first;
  if (terms.slice(1).every((term, before) => next(terms[before]!) === term)) found.push(next(last));
  // The sum of the two terms before: 2, 3, 5, 8 gives 13. The first two terms have no such sum and
  // are exempt from the check.
  const sumAt = (at: number) => terms[at - 1]! + terms[at - 2]!;
  if (terms.every((term, at) => at < 2 || term === sumAt(at))) found.push(sumAt(terms.length));
  return found;
}

/**
 * What `oddnum` may go by: a choice fits if one of these holds for all the others but not for it.
 * In 4, 9, 16, 20 both 9 (the others are even) and 20 (the others are squares) fit, so such a
 * problem is ambiguous.
 */
const PROPERTIES: ((number: number) => boolean)[] = [
  (number) => number % 2 === 0,
  (number) => number % 2 === 1,
  (number) => number % 3 === 0,
  (number) => number % 5 === 0,
  (number) => Math.sqrt(number) % 1 === 0,
];

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';
/** How far all letters are shifted; null if not all by the same distance. */
function shiftOf(word: string, code: string): number | null {
  // Adding 26 keeps the remainder from being negative when the alphabet wraps: X to A is 0 - 23 +
  // 26 = 3.
  const steps = [...word].map(
    (letter, at) => (LETTERS.indexOf(code[at]!) - LETTERS.indexOf(letter) + 26) % 26,
  );
  return new Set(steps).size === 1 ? steps[0]! : null;
}

/**
 * Opposite ways cancel out before the straight line is taken: 5 km north, 4 km east and 2 km south
 * leave 3 and 4, thus 5.
 */
function distanceFrom(walk: string): number {
  const total = (way: string) =>
    [...walk.matchAll(new RegExp(`(\\d+) km ${way}`, 'g'))].reduce(
      (sum, leg) => sum + Number(leg[1]),
      0,
    );
  return Math.hypot(total('north') - total('south'), total('east') - total('west'));
}

/**
 * The number of links gives the generation and the first link the sex: the mother of the father of
 * the father is a great-grandmother.
 */
function ancestorIn(sentence: string): string {
  const links = sentence.match(/father|mother/g)!;
  return 'great-'.repeat(Math.max(0, links.length - 2)) + (links[1] ? 'grand' : '') + links[0];
}

const list = (given: BrainAnswer) => (Array.isArray(given) ? (given as number[]) : []);
/**
 * Compared as text, so that both the order and the length of the answer count.
 */
const inOrder =
  (wanted: (sequence: number[], recallPrompt: string) => number[]): Solver =>
  (problem) =>
  (given) =>
    problem.kind === 'sequence' &&
    String(wanted(problem.sequence, problem.recallPrompt)) === String(given);

/**
 * Expects the squares that are lit once the grid is turned or mirrored. `oldPosition` tells where a square was
 * before.
 */
const picture =
  (oldPosition: (row: number, column: number, last: number) => [number, number]): Solver =>
  (problem) => {
    if (problem.kind !== 'sequence') return () => false;
    const { sequence, pad, padColumns: side } = problem;
    // Goes through the squares as they are afterwards and looks up where each came from. Mirrored
    // with a side of 3, square 0 is lit if square 2 was. The result is in ascending order.
    const lit = [...pad.keys()].filter((square) => {
      const [row, column] = oldPosition(Math.floor(square / side), square % side, side - 1);
      return sequence.includes(row * side + column);
    });
    // The order of tapping doesn't matter, hence the sorting. It works on a copy, as `isCorrect`
    // gets the same list afterwards.
    return (given) => String(list(given).toSorted((one, other) => one - other)) === String(lit);
  };

const inkOf = ({ promptColor }: FairProblem) =>
  INK_COLOURS.find(({ hex }) => hex === promptColor)?.label;

/**
 * Made for two choices, since just the first of the others is compared. With equal values neither
 * fits.
 */
const compared = choice((text, { prompt }, [other]) =>
  prompt.includes('SMALLER') ? valueOf(text) < valueOf(other!) : valueOf(text) > valueOf(other!),
);
const sameOrder = inOrder((sequence) => sequence);
const named = choice((text, { prompt }) => text === prompt.split(/ +/)[1]);

/**
 * Many entries rely on the wording of a prompt, such as its second word or a capitalised SMALLER:
 * whoever rewords a game must adapt its entry.
 */
const solvers: Record<string, Solver> = {
  sprint: equation,
  add: equation,
  times: equation,
  bonds: equation,
  check:
    ({ prompt }) =>
    (given) =>
      given === isTrue(prompt),
  find: named,
  hunt: named,
  odd: choice((text, _, others) => !others.includes(text) && new Set(others).size === 1),
  // The third word of the prompt is what is to be counted. Without cells the count is undefined,
  // which equals no typed number.
  count: (problem) => (given) =>
    problem.kind === 'type' &&
    problem.cells?.filter((cell) => cell === problem.prompt.split(' ')[2]).length === given,
  twin: choice((text, _, others) => others.includes(text)),
  stroop: choice((text, problem) => text === inkOf(problem)),
  wordink: (problem) => (given) => given === (problem.prompt === inkOf(problem)?.toUpperCase()),
  rule: compared,
  bigger: compared,
  digits: sameOrder,
  letters: sameOrder,
  colours: sameOrder,
  path: sameOrder,
  reverse: inOrder((sequence) => sequence.toReversed()),
  running: inOrder((sequence, recall) => sequence.slice(-numbersIn(recall)[0]!)),
  nback: ({ prompt, instruction = '', reminder }, before) => {
    // The letter comes from the reminder if there is one, else from as many problems back as the
    // instruction says: with 2, the last but one of `before`.
    const letter = reminder?.split(': ')[1] ?? before.at(-numbersIn(instruction)[0]!)?.prompt;
    // A letter that was never shown can't be compared with.
    return (given) => letter !== undefined && given === (prompt === letter);
  },
  recall: picture((row, column) => [row, column]),
  mirror: picture((row, column, last) => [row, last - column]),
  rotate: picture((row, column, last) => [last - column, row]),
  // The answer is a single key whose label, joined to the number asked for, must give the text of
  // a revealed card.
  assoc: (problem) => (given) => {
    if (problem.kind !== 'sequence') return false;
    const asked = numbersIn(problem.recallPrompt)[0];
    const face = problem.pad[list(given)[0]!]?.label;
    return list(given).length === 1 && !!problem.revealCards?.includes(`${asked} → ${face}`);
  },
  shadow: choice((text, { prompt }) => text === prompt),
  // Whoever forgets nothing needs at most two turns for each pair.
  match: (problem) => (given) =>
    given ===
    (problem.kind === 'match' &&
      problem.flipBudget >= problem.cards.length &&
      problem.cards.every((face) => problem.cards.filter((card) => card === face).length === 2)),
  series: choice((text, { prompt }) => continuations(numbersIn(prompt)).includes(Number(text))),
  oddnum: choice((text, _, others) =>
    PROPERTIES.some((holds) => !holds(Number(text)) && others.every((other) => holds(+other))),
  ),
  coding: choice((text, { prompt }) => {
    // Takes the first three runs of capitals, so a capital letter elsewhere in the prompt would
    // shift them.
    const [word, code, question] = prompt.match(/[A-Z]+/g)!;
    return shiftOf(question!, text) === shiftOf(word!, code!);
  }),
  direction: choice((text, { prompt }) => text === `${distanceFrom(prompt)} km`),
  relations: choice((text, { prompt }) => text === ancestorIn(prompt)),
  ranking: choice((text, { prompt, instruction = '' }) => {
    // Whoever is 4th from one end and 7th from the other is counted twice, so the row has 4 + 7 -
    // 1 = 10. The other way round, 4th of 10 is 10 - 4 + 1 = 7th from the other end.
    const [one, other] = numbersIn(prompt) as [number, number];
    const isLength = instruction.startsWith('How many');
    return Number(text) === (isLength ? one + other - 1 : one - other + 1);
  }),
};

/** Games in which several choices may have the same text, or none. */
const REPEATING = ['odd', 'hunt', 'twin', 'recall', 'path', 'mirror', 'rotate'];
const MAX_TYPED = 9_999_999;

/** Right answers, and wrong ones close to them. */
function answersToTry(problem: FairProblem): BrainAnswer[] {
  switch (problem.kind) {
    case 'truefalse':
    case 'match':
      return [true, false];
    case 'choice':
      return [...choicesOf(problem).keys()];
    case 'type': {
      // The step 0 brings in the right answer itself. Duplicates and negative numbers drop out: an
      // answer of 1 leaves 0, 1, 7, the maximum, 2, 3 and 11.
      const near = [-10, -2, -1, 0, 1, 2, 10].map((step) => problem.answer + step);
      return [...new Set([0, 1, 7, MAX_TYPED, ...near])].filter((typed) => typed >= 0);
    }
    case 'sequence': {
      const { answer, sequence, pad } = problem;
      const otherKey = pad.findIndex((_, key) => !answer.includes(key));
      // Replaces the first key by one that the answer lacks, or by its last key if it uses the
      // whole pad. The answer must not be empty, as `with` would throw.
      const changed = answer.with(0, otherKey < 0 ? answer.at(-1)! : otherKey);
      // On a small pad each key is also tried alone, which covers all answers of one key. A
      // variant may happen to be right: both judges are asked anyway.
      const keys = pad.length < 9 ? [...pad.keys()].map((key) => [key]) : [];
      return [answer, answer.toReversed(), sequence, changed, answer.slice(1), ...keys];
    }
  }
}

/** What is wrong with a level as it is played, a line for each fault. */
export function judgeLevel(mode: BrainGame, level: number, seed: string) {
  const run = createBrainRun({ mode, level, seed });
  const { problems, params } = makeFair(run, seed);
  const complaints: string[] = [];
  // Compared after `makeFair` has had the first run, so a change made to that run itself would
  // show here too.
  const again = createBrainRun({ mode, level, seed });
  if (JSON.stringify(again) !== JSON.stringify(run)) complaints.push(`${seed}: not the same again`);
  problems.forEach((problem, at) => {
    const complain = (what: string) =>
      complaints.push(`${seed} #${at}: ${what} in ${JSON.stringify(problem)}`);
    // The solver gets the earlier problems only, as `nback` looks back at them.
    const fits = solvers[mode.id]!(problem, problems.slice(0, at));
    const tried = answersToTry(problem);
    if (!tried.some(fits)) complain('nothing fits');
    for (const given of tried) {
      const taken =
        problem.kind === 'type' ? typedAnswer(problem, params.missing, Number(given)) : given;
      // Catches both mistakes: a fitting answer refused and an unfitting one accepted.
      if (fits(given) !== isCorrect(problem, taken)) complain(`misjudged ${String(given)}`);
    }
    if (problem.kind === 'type' && problem.answer > MAX_TYPED) complain('too long to type');
    const texts = choicesOf(problem);
    const areDistinct = REPEATING.includes(mode.id) || new Set(texts).size === texts.length;
    if (!areDistinct) complain('a choice stands there twice');
  });
  return { problems, complaints };
}
