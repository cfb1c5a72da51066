import type { BrainGame } from './rules/catalogue';
import { makeFair, typedAnswer, type FairProblem } from './rules/fairness';
import type { BrainProblem } from './rules/problems/problem';
import {
  abandonBrainRun,
  createBrainRun,
  currentProblem,
  isCorrect,
  submitBrainAnswer,
  tickBrainClock,
  type BrainAnswer,
  type BrainRun,
} from './rules/run';

// The steps of a level being played. A step that doesn't apply returns the play unchanged.

/** An answer being shown, before the run continues. */
export interface BrainVerdict {
  correct: boolean;
  /** The right answer. */
  answer: BrainProblem['answer'];
}

export interface LevelPlay {
  run: BrainRun;
  verdict: (BrainVerdict & { given: BrainAnswer }) | null;
  /** The step of the sequence being shown; null if none is. */
  reveal: { step: number } | null;
  /** The number being typed. */
  draft: string;
  /** The pad keys tapped so far. */
  picks: readonly number[];
  /** Cards face up in this turn: once there are two, they are compared. */
  flipped: readonly number[];
  matched: readonly number[];
  /** How often two cards have been turned. */
  flips: number;
}

const MAX_DIGITS = 7;
const DEFAULT_STEP_MS = 700;

const problemOf = ({ run }: LevelPlay): FairProblem | null => currentProblem(run);

const withNextProblem = (run: BrainRun): LevelPlay => ({
  run,
  verdict: null,
  reveal: currentProblem(run)?.kind === 'sequence' ? { step: 0 } : null,
  draft: '',
  picks: [],
  flipped: [],
  matched: [],
  flips: 0,
});

/** The time is the seed, so each run has new problems. */
export function startLevel(mode: BrainGame, level: number, now: number): LevelPlay {
  const seed = `${mode.engineId}:${mode.id}:${level}:${now}`;
  return withNextProblem(makeFair(createBrainRun({ mode, level, seed }), seed));
}

export function giveAnswer(play: LevelPlay, given: BrainAnswer): LevelPlay {
  const problem = problemOf(play);
  if (!problem || play.verdict) return play;
  const verdict = { correct: isCorrect(problem, given), answer: problem.answer, given };
  return { ...play, verdict };
}

/** `elapsedMs` is the time of the whole run. The full seconds alone would miss a fraction for every answer. */
export function afterVerdict(play: LevelPlay, elapsedMs: number): LevelPlay {
  if (!play.verdict) return play;
  const elapsed = Math.max(play.run.elapsed, Math.floor(elapsedMs / 1000));
  return withNextProblem(submitBrainAnswer({ ...play.run, elapsed }, play.verdict.given));
}

/** A time-out shows no verdict: the next problem follows at once. */
export function afterSecond(play: LevelPlay): LevelPlay {
  // The answer may have been given just before this tick.
  if (play.verdict || play.reveal) return play;
  const run = tickBrainClock(play.run);
  return run.index === play.run.index ? { ...play, run } : withNextProblem(run);
}

export const giveUp = (play: LevelPlay): LevelPlay => withNextProblem(abandonBrainRun(play.run));

/** How long a step of the sequence is shown. Cards to learn are shown together, for the sum of their times. */
export function revealMs(problem: FairProblem | null): number {
  if (problem?.kind !== 'sequence') return DEFAULT_STEP_MS;
  return (problem.showMs || DEFAULT_STEP_MS) * (problem.revealCards?.length ?? 1);
}

export function afterRevealStep(play: LevelPlay): LevelPlay {
  const problem = problemOf(play);
  if (!play.reveal || problem?.kind !== 'sequence') return play;
  const steps = problem.revealCards ? 1 : problem.sequence.length;
  const step = play.reveal.step + 1;
  return { ...play, reveal: step < steps ? { step } : null };
}

export const typeDigit = (play: LevelPlay, digit: string): LevelPlay =>
  play.draft.length < MAX_DIGITS ? { ...play, draft: play.draft + digit } : play;

export const eraseDigit = (play: LevelPlay): LevelPlay => ({
  ...play,
  draft: play.draft.slice(0, -1),
});

export const clearDigits = (play: LevelPlay): LevelPlay => ({ ...play, draft: '' });

export function submitDigits(play: LevelPlay): LevelPlay {
  const problem = problemOf(play);
  if (!play.draft || !problem) return play;
  return giveAnswer(play, typedAnswer(problem, play.run.params.missing, Number(play.draft)));
}

/** A tap on a card, a pad key, an option or a cell, by its index. */
export function pick(play: LevelPlay, index: number): LevelPlay {
  const problem = problemOf(play);
  if (!problem || play.verdict || play.reveal) return play;
  if (problem.kind === 'match') return turnCard(play, index);
  if (problem.kind !== 'sequence') return giveAnswer(play, index);
  const next = { ...play, picks: [...play.picks, index] };
  return next.picks.length < problem.answer.length ? next : giveAnswer(next, next.picks);
}

export const undoPick = (play: LevelPlay): LevelPlay => ({
  ...play,
  picks: play.picks.slice(0, -1),
});

function turnCard(play: LevelPlay, card: number): LevelPlay {
  const { flipped, matched, flips } = play;
  if (flipped.length === 2 || flipped.includes(card) || matched.includes(card)) return play;
  return { ...play, flipped: [...flipped, card], flips: flipped.length ? flips + 1 : flips };
}

const isPair = ({ flipped: [first, second] }: LevelPlay, cards: readonly string[]) =>
  cards[first!] === cards[second!];

/** How long two cards are face up before they are taken or turned back. */
export function comparisonMs(play: LevelPlay): number {
  const problem = problemOf(play);
  return problem?.kind === 'match' && isPair(play, problem.cards) ? 350 : 700;
}

export function afterComparison(play: LevelPlay): LevelPlay {
  const problem = problemOf(play);
  if (problem?.kind !== 'match' || play.flipped.length < 2) return play;
  const matched = isPair(play, problem.cards) ? [...play.matched, ...play.flipped] : play.matched;
  const next = { ...play, matched, flipped: [] };
  if (matched.length === problem.cards.length) return giveAnswer(next, true);
  return play.flips >= problem.flipBudget ? giveAnswer(next, false) : next;
}
