/*
 * Makes multiple-choice puzzles about letter codes, walks, family ties and places in a row. Each
 * maker reads its limits from the level's parameters, clamps them, draws a puzzle and hands the
 * right answer with plausible wrong ones to `withOptions`, which turns them into shuffled cells.
 * All chance comes from the `random` passed in, so adding, removing or reordering a draw changes
 * the problems that a seed gives.
 */
import { clampBetween } from '../../../../../core/clampBetween';
import type { LevelParams } from '../levels';
import { pickOne, randomInt, shuffled, type Random } from '../random';
import { generatorOf, type BrainProblem } from './problem';

// Puzzles of the reasoning papers.

interface Puzzle {
  prompt: string;
  instruction: string;
  /**
   * The text of the right option. It must be written just like the distractors, because duplicates
   * are found by comparing text.
   */
  answer: string;
  /** Wrong answers. The first ones are offered, without duplicates. */
  distractors: string[];
  value: number;
}

/**
 * The answer goes first into the set, so the cut to 3 to 6 options can't remove it, and a
 * distractor equal to it disappears. If too few different texts remain, there are fewer options
 * than asked for. The text is then replaced by its index, which is known only after shuffling.
 */
function withOptions(random: Random, { options = 4 }: LevelParams, puzzle: Puzzle): BrainProblem {
  const { answer, distractors, ...shown } = puzzle;
  const different = [...new Set([answer, ...distractors])];
  const cells = shuffled(random, different.slice(0, clampBetween(options, 3, 6)));
  const answerIndex = cells.indexOf(answer);
  return { kind: 'choice', layout: 'grid', ...shown, cells, answer: answerIndex, answerIndex };
}

const CODE_WORDS =
  'CAT DOG SUN PEN CUP BOX MAP KEY BUS FAN LAMP BIRD FISH TREE ROAD GOLD RAIN SHIP MOON DESK HORSE LIGHT TABLE RIVER CLOUD STONE PLANT MUSIC BREAD CHAIR'.split(
    ' ',
  );
/**
 * A bound, so that the search for a second word ends whatever is drawn.
 */
const QUESTION_REDRAWS = 20;

/** Shifts each letter in the alphabet; A follows Z. */
const coded = (word: string, shift: number) =>
  [...word]
    .map((letter) => String.fromCharCode(65 + ((letter.charCodeAt(0) - 65 + shift + 26) % 26)))
    .join('');

function makeCoding(params: LevelParams, random: Random): BrainProblem {
  const { shift: largest = 2, wordLen = 4 } = params;
  // At most 12, because 13 letters forward and 13 back give the same word, and the opposite shift
  // is offered as a wrong answer.
  const distance = randomInt(random, 1, clampBetween(largest, 1, 12));
  const shift = random() < 0.35 ? -distance : distance;
  const words = CODE_WORDS.filter((word) => word.length <= wordLen);
  const example = pickOne(random, words);
  let question = pickOne(random, words);
  for (let redraw = 0; redraw < QUESTION_REDRAWS && question === example; redraw++) {
    question = pickOne(random, words);
  }
  // With a shift of 1, BUS becomes CVT, and the first wrong answers are DWU (shift 2) and BUS
  // itself (shift 0). Some shifts coincide: for -1, both `shift + 2` and `-shift` are 1, and
  // `withOptions` drops the double.
  return withOptions(random, params, {
    prompt: `${example} → ${coded(example, shift)}\nso  ${question} → ?`,
    instruction: 'Crack the code',
    answer: coded(question, shift),
    distractors: [shift + 1, shift - 1, shift + 2, -shift, shift + 3].map((other) =>
      coded(question, other),
    ),
    value: shift,
  });
}

/** Kilometres to the east, to the north, and the straight distance. */
const DISTANCE_TRIPLES = [
  [3, 4, 5],
  [6, 8, 10],
  [5, 12, 13],
  [9, 12, 15],
  [8, 15, 17],
  [12, 16, 20],
  [7, 24, 25],
  [20, 21, 29],
] as const;

/**
 * Cuts a distance into `count` whole legs of at least 1 km, which needs a distance no smaller than
 * `count`. Each draw leaves 1 km for every leg still to come: for 3 legs over 5 km the first is 1
 * to 3; after a 2 the second is 1 or 2, and the last takes the rest.
 */
function splitInto(random: Random, count: number, distance: number): number[] {
  const legs: number[] = [];
  let left = distance;
  for (let after = count - 1; after > 0; after--) {
    const leg = randomInt(random, 1, Math.max(1, left - after));
    legs.push(leg);
    left -= leg;
  }
  return [...legs, left];
}

function makeDirection(params: LevelParams, random: Random): BrainProblem {
  // With 7 legs, 3 go east and 4 north, which the smallest triple (3, 4, 5) can just supply at 1
  // km each. A higher limit would break `splitInto`.
  const legs = clampBetween(params.legs ?? 2, 2, 7);
  const [east, north, distance] = pickOne(random, DISTANCE_TRIPLES.slice(0, Math.min(8, legs + 2)));
  const eastward = splitInto(random, Math.floor(legs / 2), east);
  const northward = splitInto(random, Math.ceil(legs / 2), north);
  // The walk alternates and starts north, which has as many legs as east or one more. No leg leads
  // back, so the legs add up to the two sides of the right triangle.
  const walk = northward.flatMap((leg, at) => [
    `${leg} km north`,
    ...(at < eastward.length ? [`${eastward[at]} km east`] : []),
  ]);
  // The first is the way walked, the mistake of adding both sides: 7 instead of 5 for 3 and 4.
  const wrong = [east + north, distance + 1, distance - 1, Math.abs(east - north), distance + 2];
  return withOptions(random, params, {
    prompt: `From home: ${walk.join(', ')}.`,
    instruction: 'How far from the start, in a straight line?',
    answer: `${distance} km`,
    distractors: wrong.map((other) => `${other} km`),
    value: distance,
  });
}

const MALE_NAMES = ['Ravi', 'Amit', 'Suresh', 'Vikas', 'Rahul', 'Manoj'];
const FEMALE_NAMES = ['Sita', 'Meera', 'Anita', 'Pooja', 'Kavita', 'Nisha'];

/** By generation, parents first. */
const ANCESTOR_TERMS = ['', 'grand', 'great-grand', 'great-great-grand'].map((before) => ({
  father: `${before}father`,
  mother: `${before}mother`,
}));
/**
 * Wrong answers of P's own gender, so that gender alone doesn't give the answer away. They can't
 * be right, as the links are parents only.
 */
const OTHER_TERMS = {
  father: ['uncle', 'brother', 'son'],
  mother: ['aunt', 'sister', 'daughter'],
};

function makeRelations(params: LevelParams, random: Random): BrainProblem {
  // The limit of 4 matches the entries of `ANCESTOR_TERMS`.
  const steps = clampBetween(params.steps ?? 1, 1, 4);
  const links = Array.from({ length: steps }, () => (random() < 0.5 ? 'father' : 'mother'));
  const person = pickOne(random, random() < 0.5 ? MALE_NAMES : FEMALE_NAMES);
  // The first link says what P is.
  const [gender] = links as [keyof typeof OTHER_TERMS];
  // The number of links gives the generation and the first link the gender: the mother of the
  // father of the father is a great-grandmother, at index 2.
  const answer = ANCESTOR_TERMS[steps - 1]![gender];
  const others = ANCESTOR_TERMS.flatMap(({ father, mother }) => [father, mother]).filter(
    (term) => term !== answer,
  );
  return withOptions(random, params, {
    prompt: `P is ${links.map((link) => `the ${link}`).join(' of ')} of ${person}.`,
    instruction: `How is P related to ${person}?`,
    answer,
    distractors: shuffled(random, [...others, ...OTHER_TERMS[gender]]),
    value: steps,
  });
}

/** 1st, 2nd, 3rd, 4th, 11th, 21st. */
function ordinal(rank: number): string {
  // The tens digit decides, so 111 counts as a teen too. Otherwise the last digit picks the
  // ending, and 0 or 4 to 9 find none and fall back to "th".
  const isTeen = Math.floor(rank / 10) % 10 === 1;
  return `${rank}${(!isTeen && ['', 'st', 'nd', 'rd'][rank % 10]) || 'th'}`;
}

function makeRanking(params: LevelParams, random: Random): BrainProblem {
  const size = clampBetween(params.size ?? 20, 8, 200);
  const people = randomInt(random, Math.max(8, Math.floor(size / 2)), size);
  // R never stands at either end, so both positions are at least 2.
  const left = randomInt(random, 2, people - 1);
  // R is counted from both sides, hence the 1: 7th from the left among 20 is 14th from the right,
  // and 7 + 14 - 1 gives 20 again.
  const right = people - left + 1;
  const asksForLength = random() < 0.4;
  const answer = asksForLength ? people : right;
  // An answer of 2 makes `answer - 2` zero, which is filtered out below. `left` may equal the
  // answer in the middle of a row and then drops out as a duplicate.
  const wrong = [answer + 1, answer - 1, answer + 2, answer - 2, left];
  return withOptions(random, params, {
    ...(asksForLength
      ? {
          prompt: `In a row, R is ${ordinal(left)} from the left and ${ordinal(right)} from the right.`,
          instruction: 'How many people are in the row?',
        }
      : {
          prompt: `In a row of ${people} people, R is ${ordinal(left)} from the left.`,
          instruction: "What is R's position from the right?",
        }),
    answer: String(answer),
    distractors: wrong.filter((other) => other > 0).map(String),
    value: answer,
  });
}

/**
 * The keys are the mode ids of the `analytic` engine.
 */
export const generateAnalyticProblems = generatorOf({
  coding: makeCoding,
  direction: makeDirection,
  relations: makeRelations,
  ranking: makeRanking,
});
