/*
 * Makes grids in which the player finds a number or a glyph, spots the odd one, counts a glyph or
 * finds a number that occurs twice. Most makers first fill the grid with cells that can't be
 * mistaken for the target and then put the target in, so the answer is known without searching. In
 * the level parameters, `cells` sets the size, while `spread` sets the range of numbers or the
 * part of a family that is used.
 */
import { replacedAt } from '../../../../../core/replacedAt';
import type { LevelParams } from '../levels';
import { pickOne, randomInt, shuffled, type Random } from '../random';
import { drawDifferent, generatorOf, type BrainProblem, type CellChoice } from './problem';

// Grids in which something has to be found or counted.

/**
 * Families of lookalikes. Their order matters: "odd" draws two members at a certain distance, "count" and
 * "hunt" draw from the first members.
 */
export const SHAPE_FAMILIES = [
  '◆◇◈◊❖⬧⯁⬨',
  '●○◍◉⬤⭕◎⊙',
  '■□▣▪▫◼◻▩',
  '▲△▴▵⏶⯅◮⧨',
  '★☆✦✧✩✪⭐✫',
  '♦♢♤♠♣♧♥♡',
].map((family) => [...family]);

/**
 * Eight characters each, like the shape families, so `makeHunt` can limit its choice in the same
 * way for both.
 */
export const CHARACTER_FAMILIES = ['OQD0UCGo', 'Il1TJLi|', 'MNWVHKXY', 'bdpqghnu', '5S68392B'].map(
  (family) => [...family],
);

/**
 * For grids with one index as the answer; `makeTwin` adds the second one itself.
 */
const cellChoice = (
  prompt: string,
  cells: readonly (string | number)[],
  answerIndex: number,
): CellChoice => ({
  kind: 'choice',
  layout: 'grid',
  prompt,
  cells: cells.map(String),
  answer: answerIndex,
  answerIndex,
  value: answerIndex,
});

/** Draws `count` different numbers. `range` must be wide enough for them, or this never ends. */
const drawNumbers = (random: Random, count: number, range: number) =>
  drawDifferent(count, () => randomInt(random, 10, 10 + range));

function makeFind({ cells = 0, spread = 0 }: LevelParams, random: Random): BrainProblem {
  const count = Math.max(4, cells);
  // A range of twice the count leaves numbers to spare, so the drawing ends: four cells draw from
  // 10 to 18.
  const numbers = shuffled(random, drawNumbers(random, count, Math.max(2 * count, spread)));
  const index = randomInt(random, 0, count - 1);
  return cellChoice(`Find ${numbers[index]}`, numbers, index);
}

function makeOdd({ cells = 0, spread = 0 }: LevelParams, random: Random): BrainProblem {
  const count = Math.max(4, cells);
  const family = pickOne(random, SHAPE_FAMILIES);
  // The distance between the two glyphs within their family. It stops at 7 because a family has
  // eight members.
  const gap = Math.max(1, Math.min(7, spread));
  // Leaves room for the gap: with 3, the start is at most 4 and the odd glyph at most at index 7.
  const start = randomInt(random, 0, 7 - gap);
  const index = randomInt(random, 0, count - 1);
  const glyphs = Array.from(
    { length: count },
    (_, at) => family[at === index ? start + gap : start]!,
  );
  return cellChoice('Tap the one that is different', glyphs, index);
}

function makeCount({ cells = 0, spread = 0 }: LevelParams, random: Random): BrainProblem {
  const count = Math.max(6, cells);
  const [target, ...others] = pickOne(random, SHAPE_FAMILIES);
  // The target counts towards `spread`, so 5 gives four fillers. At least one remains.
  const fillers = others.slice(0, Math.max(2, Math.min(8, spread)) - 1);
  // Up to a quarter of the cells, within limits: 24 cells hide 2 to 6 targets.
  const answer = randomInt(random, 2, Math.max(3, Math.min(9, Math.floor(count / 4))));
  const glyphs = Array.from({ length: count }, () => pickOne(random, fillers));
  // Shuffled indexes are all different, so no target overwrites another and exactly `answer` of
  // them are placed.
  for (const index of shuffled(random, [...glyphs.keys()]).slice(0, answer)) {
    glyphs[index] = target!;
  }
  const prompt = `How many ${target} ?`;
  return { kind: 'type', layout: 'grid', prompt, cells: glyphs, answer, value: answer };
}

function makeTwin({ cells = 0, spread = 0 }: LevelParams, random: Random): BrainProblem {
  const count = Math.max(6, cells);
  // One number fewer than there are cells, since the twin fills the last one.
  const numbers = drawNumbers(random, count - 1, Math.max(3 * count, spread));
  const twin = pickOne(random, numbers);
  const mixed = shuffled(random, [...numbers, twin]);
  // Only the twin occurs twice, so the first and last positions are its two cells.
  const acceptIndexes = [mixed.indexOf(twin), mixed.lastIndexOf(twin)];
  const prompt = 'Two cells match — tap either one';
  return { ...cellChoice(prompt, mixed, acceptIndexes[0]!), acceptIndexes };
}

function makeHunt({ cells = 0, spread = 0 }: LevelParams, random: Random): BrainProblem {
  const count = Math.max(4, cells);
  const family = pickOne(random, random() < 0.5 ? SHAPE_FAMILIES : CHARACTER_FAMILIES);
  // At least two glyphs, or nothing would be left to surround the target.
  const inPlay = family.slice(0, Math.max(2, Math.min(8, spread)));
  const target = pickOne(random, inPlay);
  const others = inPlay.filter((glyph) => glyph !== target);
  const glyphs = Array.from({ length: count }, () => pickOne(random, others));
  const index = randomInt(random, 0, count - 1);
  return cellChoice(`Find  ${target}`, replacedAt(glyphs, index, target), index);
}

export const generateScanProblems = generatorOf({
  find: makeFind,
  odd: makeOdd,
  count: makeCount,
  twin: makeTwin,
  hunt: makeHunt,
});
