import type { LevelParams } from '../levels';
import { hashSeed, makeRng, type Random } from '../random';

// Keep the fields that nothing reads: the same seed must give identical problems everywhere.

interface AnyProblem {
  /** The large text; for a sequence, only while it plays. */
  prompt: string;
  /** The small text above the prompt. */
  instruction?: string;
  promptColor?: string;
  /** Descriptive only. */
  value: number;
}

export interface TypedProblem extends AnyProblem {
  kind: 'type';
  answer: number;
  layout?: 'grid';
  /** To be counted, not tapped. */
  cells?: string[];
}

interface TrueFalseProblem extends AnyProblem {
  kind: 'truefalse';
  answer: boolean;
  shown?: number;
  congruent?: boolean;
  nBack?: number;
}

interface AnyChoice extends AnyProblem {
  kind: 'choice';
  /** The index of the right choice; if several are right, `acceptIndexes` has them all. */
  answer: number;
  answerIndex: number;
  acceptIndexes?: number[];
  rule?: string;
}

export interface CellChoice extends AnyChoice {
  layout: 'grid';
  cells: string[];
  options?: undefined;
}

export interface PadKey {
  /** Empty for a square of a grid. */
  label: string;
  color?: string;
}

export interface OptionChoice extends AnyChoice {
  layout: 'row';
  options: PadKey[];
  cells?: undefined;
  congruent?: boolean;
  switched?: boolean;
}

export interface SequenceProblem extends AnyProblem {
  kind: 'sequence';
  /** The keys to tap, as indexes of `pad`. */
  answer: number[];
  /** The keys that light up one after another, as indexes of `pad`. */
  sequence: number[];
  pad: PadKey[];
  padColumns: number;
  ordered: boolean;
  /** How long each key, or each card to learn, is shown. */
  showMs: number;
  /** Replaces the prompt once the sequence has played. */
  recallPrompt: string;
  /** Cards to learn, shown together instead of the pad. */
  revealCards?: string[];
}

export interface MatchProblem extends AnyProblem {
  kind: 'match';
  answer: true;
  /** Each face twice. */
  cards: string[];
  pairs: number;
  /** How often two cards may be turned. */
  flipBudget: number;
  padColumns: number;
}

export type BrainProblem =
  TypedProblem | TrueFalseProblem | CellChoice | OptionChoice | SequenceProblem | MatchProblem;

/** Must return the same problems for the same level, seed and count. */
export type Generator = (params: LevelParams, seed: string, count: number) => BrainProblem[];

export type ProblemMaker = (params: LevelParams, random: Random) => BrainProblem;

const REDRAWS = 20;

/** Draws something other than `before`; after too many tries, it may be the same. */
export function drawOther<Drawn>(
  draw: () => Drawn,
  before: Drawn | undefined,
  areSame: (one: Drawn, other: Drawn) => boolean = Object.is,
): Drawn {
  let drawn = draw();
  if (before === undefined) return drawn;
  for (let redraw = 0; redraw < REDRAWS && areSame(drawn, before); redraw++) drawn = draw();
  return drawn;
}

/** Identifies a problem by its question and its right answer, wherever that stands among the choices. */
function taskOf(problem: BrainProblem): string {
  const { prompt, promptColor, answer } = problem;
  const asked = [prompt, promptColor];
  switch (problem.kind) {
    case 'choice':
      return String([
        ...asked,
        problem.cells?.[problem.answer] ?? problem.options?.[problem.answer]?.label,
      ]);
    case 'sequence':
      return String([...asked, problem.recallPrompt, problem.sequence, problem.revealCards]);
    case 'match':
      return String([...asked, problem.cards]);
    default:
      return String([...asked, answer]);
  }
}

const isSameTask = (one: BrainProblem, other: BrainProblem) => taskOf(one) === taskOf(other);

/** Draws `count` problems, avoiding the same one twice in a row. */
export function drawProblems(
  count: number,
  draw: (before: BrainProblem | undefined) => BrainProblem,
): BrainProblem[] {
  const problems: BrainProblem[] = [];
  while (problems.length < count) {
    const before = problems.at(-1);
    problems.push(drawOther(() => draw(before), before, isSameTask));
  }
  return problems;
}

/** Makes problems with the maker of the level's game, or with the first one if that has none. */
export const generatorOf =
  (makers: Record<string, ProblemMaker>): Generator =>
  (params, seed, count) => {
    const make = makers[params.modeId ?? ''] ?? Object.values(makers)[0]!;
    const random = makeRng(hashSeed(seed));
    return drawProblems(count, () => make(params, random));
  };

/** Draws `count` different numbers. Never ends if `draw` can't give that many. */
export function drawDifferent(count: number, draw: () => number): number[] {
  const numbers = new Set<number>();
  while (numbers.size < count) numbers.add(draw());
  return [...numbers];
}
