/*
 * Makes three kinds of number puzzles: continue a series, find the number that breaks a pattern,
 * and choose the bigger of two terms. Each maker limits its level parameters, draws candidates
 * until they suit or a fixed number of attempts is used up, and returns a choice with the index of
 * the right answer. Randomness comes only from the `random` passed in, so the order of the draws
 * determines the result. `generatorOf` selects the maker by the level's mode.
 */
import { clampBetween } from '../../../../../core/clampBetween';
import type { LevelParams } from '../levels';
import { pickOne, randomInt, shuffled, type Random } from '../random';
import { generatorOf, type BrainProblem } from './problem';

// Puzzles about numbers.

type TermAt = (index: number) => number;
/**
 * A rule draws its constants once and returns a pure function, so that terms can be calculated in
 * any order.
 */
type SeriesRule = (
  int: (low: number, high: number) => number,
  max: number,
  random: Random,
) => TermAt;

/**
 * Each rule returns a function that gives a term by its index. The later rules come into play at higher levels.
 */
const SERIES_RULES: SeriesRule[] = [
  function add(int, max) {
    const start = int(2, max);
    const step = int(2, Math.max(3, Math.floor(max / 4)));
    return (index) => start + step * index;
  },
  function subtract(int, max) {
    const step = int(2, Math.max(3, Math.floor(max / 5)));
    // Starting at six steps or more keeps seven terms, the longest series with its answer, from
    // going below zero: step 4 from 24 reaches 0 at index 6.
    const start = int(6 * step, Math.max(7 * step, max));
    return (index) => start - step * index;
  },
  function multiply(int, max) {
    const start = int(2, Math.max(3, Math.floor(max / 20)));
    const ratio = int(2, 3);
    return (index) => start * ratio ** index;
  },
  function squaresOrCubes(int, _, random) {
    const base = int(1, 6);
    const power = random() < 0.35 ? 3 : 2;
    return (index) => (base + index) ** power;
  },
  function growingStep(int, max) {
    const start = int(1, Math.max(2, Math.floor(max / 6)));
    const step = int(2, 5);
    const growth = int(1, 4);
    // The step itself grows each time. Start 1, step 2 and growth 3 give 1, 3, 8, 16, with
    // differences 2, 5, 8. The product of two neighbouring integers is even, so the halving leaves
    // whole numbers.
    return (index) => start + step * index + (growth * index * (index - 1)) / 2;
  },
  function sumOfTheLastTwo(int, max) {
    const first = int(1, Math.max(2, Math.floor(max / 12)));
    // Larger than the first, so the series rises from its beginning.
    const second = first + int(1, Math.max(2, Math.floor(max / 10)));
    const termAt: TermAt = (index) =>
      index < 2 ? [first, second][index]! : termAt(index - 1) + termAt(index - 2);
    return termAt;
  },
];

const SERIES_ATTEMPTS = 25;
const LARGEST_TERM = 99_999;

/** The shown terms and the one after them. */
function drawSeries(random: Random, highestRule: number, max: number, shown: number): number[] {
  const int = (low: number, high: number) => randomInt(random, low, high);
  const termsBy = (termAt: TermAt) =>
    Array.from({ length: shown + 1 }, (_, index) => termAt(index));
  for (let attempt = 0; attempt < SERIES_ATTEMPTS; attempt++) {
    // `highestRule` is included in the draw, so 0 gives only additions and 5 gives all six rules.
    const terms = termsBy(SERIES_RULES[int(0, highestRule)]!(int, max, random));
    const areFit = terms.every((term) => term >= 0 && term <= LARGEST_TERM);
    // Repeated terms are refused along with negative or very large ones.
    if (areFit && new Set(terms).size === terms.length) return terms;
  }
  // A plain addition that needs no check: with step 9 and seven terms it ends at 57.
  const step = int(2, 9);
  return termsBy((index) => 3 + step * index);
}

/** Wrong answers near the right one. */
function drawDistractors(random: Random, answer: number, count: number, max: number): number[] {
  const step = Math.max(2, Math.round(max / 8));
  const found = new Set<number>();
  for (let draw = 0; draw < 60 && found.size < count; draw++) {
    // No offset is zero, so the right answer can't turn up among the wrong ones. With `max` 40,
    // `step` is 5 and the furthest offset is 10.
    const offset = pickOne(random, [1, 2, 3, 5, step, 2 * step]);
    const near = random() < 0.5 ? answer - offset : answer + offset;
    if (near >= 0) found.add(near);
  }
  // Fills up with the numbers right above the answer, so the count is reached even if the draws
  // kept giving duplicates or negatives.
  for (let near = answer + 1; found.size < count; near++) found.add(near);
  return [...found];
}

function makeSeries(params: LevelParams, random: Random): BrainProblem {
  const { rule = 0, terms = 4, options = 4 } = params;
  const max = Math.max(10, params.max ?? 40);
  // The upper limit 5 is the last index of `SERIES_RULES`; it has to follow if a rule is added.
  const series = drawSeries(random, clampBetween(rule, 0, 5), max, clampBetween(terms, 4, 6));
  // Takes the last term away, so the prompt shows only those before it.
  const answer = series.pop()!;
  const candidates = shuffled(random, [
    answer,
    ...drawDistractors(random, answer, clampBetween(options, 3, 6) - 1, max),
  ]);
  return {
    kind: 'choice',
    layout: 'grid',
    prompt: [...series, '?'].join(',  '),
    instruction: 'What comes next?',
    cells: candidates.map(String),
    answer: candidates.indexOf(answer),
    answerIndex: candidates.indexOf(answer),
    value: answer,
  };
}

/**
 * A pattern that numbers can share. For `makeOddNumber`, `breaker` must lack exactly what `label`
 * states, as the label is handed on as the rule.
 */
interface NumberProperty {
  label: string;
  holds: (number: number) => boolean;
  /** Draws a number that has the property; `breaker` draws one that lacks it. */
  member: (random: Random, max: number) => number;
  breaker: (random: Random, max: number) => number;
}

/**
 * From 4 up to `max`; `odd` adds one and so may exceed `max` by one.
 */
const even = (random: Random, max: number) => 2 * randomInt(random, 2, Math.floor(max / 2));
const odd = (random: Random, max: number) => even(random, max) + 1;
const multipleOf = (factor: number) => (random: Random, max: number) =>
  factor * randomInt(random, 2, Math.max(3, Math.floor(max / factor)));

const multiplesOf = (factor: number): NumberProperty => ({
  label: `all multiples of ${factor}`,
  holds: (number) => number % factor === 0,
  member: multipleOf(factor),
  // Adds less than one whole factor, so the sum is not a multiple: for 5, 20 becomes something
  // from 21 to 24.
  breaker: (random, max) => multipleOf(factor)(random, max) + randomInt(random, 1, factor - 1),
});

/**
 * The order sets the difficulty, because `makeOddNumber` draws from the first entries only.
 */
export const ODD_NUMBER_RULES: NumberProperty[] = [
  { label: 'all even', holds: (number) => number % 2 === 0, member: even, breaker: odd },
  { label: 'all odd', holds: (number) => number % 2 === 1, member: odd, breaker: even },
  multiplesOf(5),
  {
    label: 'all perfect squares',
    holds: (number) => Number.isInteger(Math.sqrt(number)),
    member: (random) => randomInt(random, 2, 14) ** 2,
    // One more or less than a square of 9 or above can't be a square, since its neighbours are at
    // least 5 away.
    breaker: (random) => randomInt(random, 3, 14) ** 2 + (random() < 0.5 ? 1 : -1),
  },
  multiplesOf(3),
];

const MEMBER_DRAWS = 80;

function makeOddNumber(params: LevelParams, random: Random): BrainProblem {
  const { rule = 0, options = 4 } = params;
  const max = Math.max(20, params.max ?? 60);
  // Rule 0 allows even and odd; from rule 3 on, all five properties are in play.
  const property = pickOne(random, ODD_NUMBER_RULES.slice(0, clampBetween(rule + 2, 2, 5)));
  const members = new Set<number>();
  const wanted = clampBetween(options, 4, 6) - 1;
  // The limit matters where few members exist: up to 20 there are only 10, 15 and 20 as multiples
  // of 5, so the grid then has four cells even if more are wanted.
  for (let draw = 0; draw < MEMBER_DRAWS && members.size < wanted; draw++) {
    members.add(property.member(random, max));
  }
  const breaker = property.breaker(random, max);
  const numbers = shuffled(random, [...members, breaker]);
  return {
    kind: 'choice',
    layout: 'grid',
    prompt: 'Which one does not belong?',
    instruction: 'One breaks the pattern',
    cells: numbers.map(String),
    answer: numbers.indexOf(breaker),
    answerIndex: numbers.indexOf(breaker),
    value: breaker,
    rule: property.label,
  };
}

function drawTerm(random: Random, max: number) {
  const first = randomInt(random, 2, max);
  // Tripling the second number in a sum brings it closer to the products: 30 and 15 give 30 × 15 =
  // 450 or 30 + 45 = 75.
  const second = randomInt(random, 2, Math.max(3, Math.min(max, 20)));
  return random() < 0.5
    ? { text: `${first} × ${second}`, value: first * second }
    : { text: `${first} + ${3 * second}`, value: first + 3 * second };
}

const EQUAL_REDRAWS = 30;

function makeBigger(params: LevelParams, random: Random): BrainProblem {
  const max = Math.max(10, params.max ?? 40);
  const first = drawTerm(random, max);
  let second = drawTerm(random, max);
  for (let redraw = 0; redraw < EQUAL_REDRAWS && second.value === first.value; redraw++) {
    second = drawTerm(random, max);
  }
  // Still equal after all redraws, so the second gets one more in both text and value. A tie would
  // leave no right answer, and the comparison below counts on there being none.
  if (second.value === first.value) {
    second = { text: `${second.text} + 1`, value: second.value + 1 };
  }
  const answerIndex = first.value > second.value ? 0 : 1;
  return {
    kind: 'choice',
    layout: 'row',
    prompt: 'Which is bigger?',
    instruction: 'No need to work it out exactly',
    options: [{ label: first.text }, { label: second.text }],
    answer: answerIndex,
    answerIndex,
    value: Math.max(first.value, second.value),
  };
}

export const generateLogicProblems = generatorOf({
  series: makeSeries,
  oddnum: makeOddNumber,
  bigger: makeBigger,
});
