import type { LevelParams } from '../levels';
import { hashSeed, makeRng, type Random } from '../random';

// What stands in a problem without being read is kept: problems of the same seed are the same ones
// everywhere.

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

/** One problem after another, by the game's own maker or else the first one. */
export const generatorOf =
  (makers: Record<string, ProblemMaker>): Generator =>
  (params, seed, count) => {
    const make = makers[params.modeId ?? ''] ?? Object.values(makers)[0]!;
    const random = makeRng(hashSeed(seed));
    return Array.from({ length: count }, () => make(params, random));
  };

/** Draws until so many different ones are held. */
export function drawDifferent(count: number, draw: () => number): number[] {
  const held = new Set<number>();
  while (held.size < count) held.add(draw());
  return [...held];
}

export const replacedAt = <Entry>(list: readonly Entry[], at: number, entry: Entry): Entry[] =>
  list.map((old, index) => (index === at ? entry : old));
