/**
 * How a problem is answered: a typed number, yes or no, a tapped cell or option, pad keys in turn, or
 * the pairs of a board of cards.
 */
export type AnswerKind = 'type' | 'truefalse' | 'choice' | 'sequence' | 'match';

export type Operator = '+' | '-' | '*' | '/';

/** The parameters that change with the level; each game has some of them. */
export type CurveName =
  | 'budget' // flips allowed, in percent of the cards
  | 'cells' // cells of the grid
  | 'choices' // colours in play
  | 'comboSize' // symbols in the row to match
  | 'conflict' // words in another colour than they name, in percent
  | 'gridSize' // squares on each side
  | 'legs' // parts of the walk
  | 'max' // the size of the numbers
  | 'n' // how many letters back
  | 'options' // options to choose from
  | 'padSize' // keys on the pad, or letters in play
  | 'pairs'
  | 'rule' // the higher, the more rules are in play
  | 'seconds' // for each problem
  | 'shift' // the largest shift in the alphabet
  | 'showMs' // how long each item is shown
  | 'size' // the most people in the row
  | 'span' // items to remember
  | 'spread' // the range of numbers, or how the lookalikes are chosen: see `scan.ts`
  | 'steps' // generations
  | 'switchRate' // problems that flip the rule, in percent
  | 'tail' // how many of the last items are asked for
  | 'target' // problems to solve
  | 'terms' // numbers in the sum or the series
  | 'wordLen'; // letters of the longest word

/** How a parameter changes over the levels of a game. */
export interface CurveSpec {
  /** At level 1. */
  from: number;
  /** At level 200. */
  to: number;
  /** At level 1000; `to` when absent. */
  top?: number;
  /** Grows exponentially from `from` to `to`, instead of linearly. */
  ease?: 'exp';
}

/** The operators in play from a position on, which goes from 0 at level 1 to 1 at level 200. */
export type OperatorStep = readonly [position: number, operators: readonly Operator[]];

export interface BrainMode {
  /** Unique only within its engine. */
  id: string;
  label: string;
  tagline: string;
  accent: string;
  icon: BrainIcon;
  answer: AnswerKind;
  layout?: 'grid' | 'row';
  curve: Partial<Record<CurveName, CurveSpec>>;
  ops?: readonly OperatorStep[];
  /** Hides one of the numbers instead of the result. */
  missing?: boolean;
}

/** A few related games whose problems come from one generator. */
export interface BrainEngine {
  id: EngineId;
  skillId: string;
  label: string;
  blurb: string;
  modes: readonly BrainMode[];
}

export type EngineId =
  'calc' | 'scan' | 'switch' | 'span' | 'grid' | 'pairs' | 'logic' | 'analytic';

export type BrainIcon =
  | 'Blend'
  | 'CheckCheck'
  | 'Compass'
  | 'Copy'
  | 'Crosshair'
  | 'FlipHorizontal2'
  | 'Grid2x2'
  | 'Grid3x3'
  | 'Hash'
  | 'History'
  | 'KeyRound'
  | 'LayoutGrid'
  | 'Link'
  | 'ListOrdered'
  | 'Palette'
  | 'Plus'
  | 'Puzzle'
  | 'Repeat'
  | 'Rewind'
  | 'RotateCw'
  | 'Route'
  | 'Scale'
  | 'Search'
  | 'Shapes'
  | 'Sigma'
  | 'TrendingUp'
  | 'Type'
  | 'Undo2'
  | 'Users'
  | 'Zap';
