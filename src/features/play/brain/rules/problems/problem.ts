import type { LevelParams } from '../levels';
import { hashSeed, makeRng, type Random } from '../random';

// Fields that nothing reads stay: problems of the same seed must be identical everywhere.

interface AnyProblem {
  /** Large; of a sequence, while it plays. */
  prompt: string;
  /** Above it, small. */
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
  /** The index of the right one; where several are right, `acceptIndexes` holds. */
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
  /** Positions on the pad, as the next two. */
  answer: number[];
  /** Lit one after another before the user answers. */
  sequence: number[];
  pad: PadKey[];
  padColumns: number;
  ordered: boolean;
  /** How long each of the sequence, or each card to learn, is on show. */
  showMs: number;
  /** In place of the prompt once the sequence has played. */
  recallPrompt: string;
  /** Shown together, in place of the pad. */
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

/** The same list for the same level, seed and count. */
export type Generator = (params: LevelParams, seed: string, count: number) => BrainProblem[];

export type ProblemMaker = (params: LevelParams, random: Random) => BrainProblem;

const REDRAWS = 20;

/** Redraws duplicates, up to a limit of tries. */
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

/** What is asked and what is right, wherever that stands among the choices. */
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

/** One problem after another, none of them twice in a row. */
export function drawInTurn(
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

/** By the game's own maker or else the first one. */
export const generatorOf =
  (makers: Record<string, ProblemMaker>): Generator =>
  (params, seed, count) => {
    const make = makers[params.modeId ?? ''] ?? Object.values(makers)[0]!;
    const random = makeRng(hashSeed(seed));
    return drawInTurn(count, () => make(params, random));
  };

/** Draws until so many different ones are held. */
export function drawDifferent(count: number, draw: () => number): number[] {
  const held = new Set<number>();
  while (held.size < count) held.add(draw());
  return [...held];
}

export const replacedAt = <Entry>(list: readonly Entry[], at: number, entry: Entry): Entry[] =>
  list.map((old, index) => (index === at ? entry : old));
