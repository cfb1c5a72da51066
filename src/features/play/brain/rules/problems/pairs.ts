/*
 * Makes three games from one set of symbols: recalling which symbol went with a number, finding an
 * exact copy of a row, and turning cards to match pairs. Each shuffles the symbols and takes the
 * first few, which gives different ones without checking for duplicates. The makers keep no state
 * between problems.
 */
import { clampBetween } from '../../../../../core/clampBetween';
import { replacedAt } from '../../../../../core/replacedAt';
import type { LevelParams } from '../levels';
import { pickOne, randomInt, shuffled, type Random } from '../random';
import { generatorOf, type BrainProblem } from './problem';

// Games about pairs, which all use the same symbols.

export const PAIR_SYMBOLS = [...'★●▲■◆♥♣♠☀☂✿☘⚑⌘♫✈⚓✂☯⚡❄☕✎⌛'];

/**
 * Numbers and symbols are paired by their index, and the pad keeps that order too. `asked`
 * therefore selects the number in the question and is at the same time the index of the right key.
 */
function makeAssoc({ pairs = 3, showMs = 1400 }: LevelParams, random: Random): BrainProblem {
  const count = clampBetween(pairs, 2, 8);
  const symbols = shuffled(random, PAIR_SYMBOLS).slice(0, count);
  const numbers = shuffled(random, [1, 2, 3, 4, 5, 6, 7, 8, 9]).slice(0, count);
  const asked = randomInt(random, 0, count - 1);
  return {
    kind: 'sequence',
    prompt: 'Learn these pairs',
    recallPrompt: `What went with ${numbers[asked]} ?`,
    revealCards: symbols.map((symbol, at) => `${numbers[at]} → ${symbol}`),
    pad: symbols.map((label) => ({ label })),
    padColumns: Math.min(4, count),
    sequence: [asked],
    answer: [asked],
    ordered: true,
    showMs: Math.max(700, showMs),
    value: count,
  };
}

/** The wanted row of symbols, with one of them replaced. */
function drawNearMiss(random: Random, target: string[], pool: string[]): string[] {
  const index = randomInt(random, 0, target.length - 1);
  // Leaves out the symbol being replaced, so the row differs from the target in exactly one place.
  const others = pool.filter((symbol) => symbol !== target[index]);
  return replacedAt(target, index, pickOne(random, others));
}

const NEAR_MISS_ATTEMPTS = 30;

function makeShadow({ comboSize = 2, options = 4 }: LevelParams, random: Random): BrainProblem {
  const length = clampBetween(comboSize, 2, 5);
  // Even the shortest row has enough near misses for nine cells: two places with five other
  // symbols each give ten.
  const pool = shuffled(random, PAIR_SYMBOLS).slice(0, Math.max(length + 2, 6));
  // Drawn independently, so a symbol may occur more than once in the row.
  const target = Array.from({ length }, () => pickOne(random, pool));
  const cells: string[] = [];
  for (let cell = 0; cell < clampBetween(options, 3, 9); cell++) {
    let text = '';
    // Looks for a row not used yet; if every attempt gives a known one, the last is kept and two
    // wrong cells look the same.
    for (let attempt = 0; attempt < NEAR_MISS_ATTEMPTS; attempt++) {
      text = drawNearMiss(random, target, pool).join(' ');
      if (!cells.includes(text)) break;
    }
    cells.push(text);
  }
  // The target replaces one of the near misses. As none of them equals it, there is one exact
  // match.
  const answerIndex = randomInt(random, 0, cells.length - 1);
  const prompt = target.join(' ');
  return {
    kind: 'choice',
    layout: 'grid',
    prompt,
    instruction: 'Find the exact match',
    cells: replacedAt(cells, answerIndex, prompt),
    answer: answerIndex,
    answerIndex,
    value: length,
  };
}

function makeMatch({ pairs = 3, budget = 260 }: LevelParams, random: Random): BrainProblem {
  const count = clampBetween(pairs, 2, 12);
  const faces = shuffled(random, PAIR_SYMBOLS).slice(0, count);
  const cards = shuffled(random, [...faces, ...faces]);
  // `budget` is a percentage of the number of cards, and at least 160 counts. Three pairs at 260
  // give 6 × 2.6, rounded to 16 flips.
  const flipBudget = Math.max(
    cards.length + 2,
    Math.round(cards.length * Math.max(1.6, budget / 100)),
  );
  return {
    kind: 'match',
    prompt: 'Match all the pairs',
    instruction: `${flipBudget} flips`,
    cards,
    pairs: count,
    flipBudget,
    padColumns: cards.length > 12 ? 5 : 4,
    answer: true,
    value: count,
  };
}

export const generatePairProblems = generatorOf({
  assoc: makeAssoc,
  shadow: makeShadow,
  match: makeMatch,
});
