import type { BrainVerdict } from '../levelPlay';
import type { FairProblem } from '../rules/fairness';
import type { BrainRun } from '../rules/run';
import type { BoardHandlers } from '../useLevelPlay';

export interface BoardProps extends BoardHandlers {
  run: BrainRun;
  problem: FairProblem;
  /** The number being typed. */
  draft: string;
  /** While an answer is on show nothing can be tapped. */
  verdict: BrainVerdict | null;
  /** Of the sequence that plays; -1 when none does. */
  revealStep: number;
  picks: readonly number[];
  flipped: readonly number[];
  matched: readonly number[];
  /** Turns of two cards. */
  flips: number;
  fontPx: number;
}

/** What carries a meaning. */
export const boardColors = {
  right: '#059669',
  wrong: '#dc2626',
  hurry: '#f43f5e',
  solved: '#10b981',
  usual: '#0ea5e9',
  option: '#94a3b8',
} as const;
