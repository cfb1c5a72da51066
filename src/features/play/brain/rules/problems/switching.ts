/*
 * Makes problems in which a habit has to be resisted: naming the ink and not the word, judging
 * whether the two agree, and following a bigger-or-smaller rule that may change. The colour games
 * share `drawWord` and treat each problem on its own. The rule game needs the problem before it,
 * so everything runs through `drawProblems`, which hands that problem to the draw.
 */
import { INK_COLOURS } from '../inkColours';
import type { LevelParams } from '../levels';
import { hashSeed, makeRng, pickOne, randomInt, shuffled, type Random } from '../random';
import { drawProblems, type BrainProblem, type OptionChoice } from './problem';

// The obvious answer is the wrong one: words in another colour than they name, and a rule that flips.

/** A colour's name, often printed in another colour. */
function drawWord({ choices, conflict = 60 }: LevelParams, random: Random) {
  // Between two and six colours; a missing or zero `choices` counts as 3. With at least two, there
  // is another colour for a conflicting word.
  const colours = INK_COLOURS.slice(0, Math.max(2, Math.min(6, choices || 3)));
  const ink = pickOne(random, colours);
  // `conflict` is a percentage: at 60, about 40 words in 100 match their ink.
  const congruent = 100 * random() >= conflict;
  const word = congruent
    ? ink
    : pickOne(
        random,
        colours.filter((colour) => colour !== ink),
      );
  return { colours, ink, congruent, prompt: word.label.toUpperCase(), promptColor: ink.hex };
}

function makeStroop(params: LevelParams, random: Random): BrainProblem {
  // Takes out what only the maker needs; the rest goes into the problem as it is.
  const { colours, ink, ...word } = drawWord(params, random);
  const options = shuffled(random, colours);
  // The right choice is the ink, whatever the word says.
  const answerIndex = options.indexOf(ink);
  return {
    kind: 'choice',
    layout: 'row',
    ...word,
    instruction: 'Tap the colour of the ink',
    options: options.map(({ label, hex }) => ({ label, color: hex })),
    answer: answerIndex,
    answerIndex,
    value: answerIndex,
  };
}

function makeWordInk(params: LevelParams, random: Random): BrainProblem {
  const { congruent, prompt, promptColor } = drawWord(params, random);
  return {
    kind: 'truefalse',
    prompt,
    promptColor,
    instruction: 'Does the word match its colour?',
    answer: congruent,
    congruent,
    value: 0,
  };
}

const flipped = { bigger: 'smaller', smaller: 'bigger' } as const;

/** Keeps the rule of the problem before it, or flips it. */
function makeRule(
  { spread, switchRate = 40 }: LevelParams,
  random: Random,
  last: BrainProblem | undefined,
): OptionChoice {
  // Null for the first problem, which picks its rule freely. The cast holds because the problems
  // before it come from this same function.
  const before = last?.kind === 'choice' ? (last.rule as keyof typeof flipped) : null;
  const range = Math.max(10, spread || 50);
  const first = randomInt(random, 1, range);
  let second = first;
  // Equal numbers would have no right answer. The range of at least 10 makes sure that others
  // exist.
  while (second === first) second = randomInt(random, 1, range);
  const switched = before !== null && 100 * random() < switchRate;
  const rule = before
    ? switched
      ? flipped[before]
      : before
    : random() < 0.5
      ? 'bigger'
      : 'smaller';
  // For 7 and 3, "bigger" gives index 0 and "smaller" gives index 1.
  const answerIndex = first > second === (rule === 'bigger') ? 0 : 1;
  return {
    kind: 'choice',
    layout: 'row',
    prompt: `Pick the ${rule.toUpperCase()}`,
    instruction: rule === 'bigger' ? 'Bigger number' : 'Smaller number',
    options: [first, second].map((number) => ({ label: String(number) })),
    answer: answerIndex,
    answerIndex,
    value: answerIndex,
    rule,
    switched,
  };
}

export function generateSwitchProblems(
  params: LevelParams,
  seed: string,
  count: number,
): BrainProblem[] {
  const random = makeRng(hashSeed(seed));
  // A redraw gets the same `before`, so `switched` describes the change from the problem that was
  // really kept.
  return drawProblems(count, (before) => {
    if (params.modeId === 'rule') return makeRule(params, random, before);
    return (params.modeId === 'wordink' ? makeWordInk : makeStroop)(params, random);
  });
}
