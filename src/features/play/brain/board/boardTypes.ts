import type { BrainVerdict } from '../levelPlay';
import type { FairProblem } from '../rules/fairness';
import type { BrainRun } from '../rules/run';
import type { BoardHandlers } from '../useLevelPlay';

export interface BoardProps extends BoardHandlers {
  run: BrainRun;
  problem: FairProblem;
  /** The number being typed. */
  draft: string;
  /** The result of the answer being shown; nothing can be tapped meanwhile. */
  verdict: BrainVerdict | null;
  /** The current step of the sequence being shown; -1 if none is. */
  revealStep: number;
  picks: readonly number[];
  flipped: readonly number[];
  matched: readonly number[];
  /** How often two cards have been turned. */
  flips: number;
  fontPx: number;
}

/** The colours that carry a meaning. */
export const boardColors = {
  right: '#059669',
  wrong: '#dc2626',
  hurry: '#f43f5e',
  solved: '#10b981',
  usual: '#0ea5e9',
  option: '#94a3b8',
} as const;
