import type { BrainResult } from '../../../../api/shapes/brain';
import { percentOf } from '../../../../core/percent';
import type { BrainGame } from './catalogue';
import type { EngineId } from './catalogueTypes';
import { paramsFor, type LevelParams } from './levels';
import { generateAnalyticProblems } from './problems/analytic';
import { generateProblems } from './problems/arithmetic';
import { generateLogicProblems } from './problems/logic';
import { generateGridProblems, generateSpanProblems } from './problems/memory';
import { generatePairProblems } from './problems/pairs';
import type { BrainProblem, Generator } from './problems/problem';
import { generateScanProblems } from './problems/scan';
import { generateSwitchProblems } from './problems/switching';

const generators: Record<EngineId, Generator> = {
  calc: generateProblems,
  scan: generateScanProblems,
  switch: generateSwitchProblems,
  span: generateSpanProblems,
  grid: generateGridProblems,
  pairs: generatePairProblems,
  logic: generateLogicProblems,
  analytic: generateAnalyticProblems,
};

/** The user's answer; null when the time has run out. */
export type BrainAnswer = number | boolean | readonly number[] | null;

interface GivenAnswer {
  prompt: string;
  answer: BrainProblem['answer'];
  given: BrainAnswer;
  correct: boolean;
  timedOut: boolean;
  /** How many seconds the answer took. */
  seconds: number;
}

/** One attempt at one level. */
export interface BrainRun {
  engineId: EngineId;
  modeId: string;
  level: number;
  params: LevelParams;
  problems: readonly BrainProblem[];
  /** The index of the current problem. */
  index: number;
  solved: number;
  mistakes: number;
  lives: number;
  /** Seconds left for the current problem. */
  clock: number;
  /** Seconds of the whole run. */
  elapsed: number;
  status: 'playing' | 'cleared' | 'failed';
  results: readonly GivenAnswer[];
  stars: number;
  score: number;
}

interface NewRun {
  mode: BrainGame;
  level: number;
  /** The same seed always gives the same problems. */
  seed?: string;
}

export function createBrainRun({ mode, level, seed }: NewRun): BrainRun {
  const { engineId, id: modeId } = mode;
  const params = paramsFor(mode, level);
  const ownSeed = seed ?? `${engineId}:${modeId}:${params.level}`;
  return {
    engineId,
    modeId,
    level: params.level,
    params,
    // Each problem is solved or takes a life: more are never needed.
    problems: generators[engineId](params, ownSeed, params.target + params.lives),
    index: 0,
    solved: 0,
    mistakes: 0,
    lives: params.lives,
    clock: params.seconds,
    elapsed: 0,
    status: 'playing',
    results: [],
    stars: 0,
    score: 0,
  };
}

export const currentProblem = (run: BrainRun | null): BrainProblem | null =>
  run?.status === 'playing' ? (run.problems[run.index] ?? null) : null;

const areEqual = (given: readonly number[], wanted: readonly number[]) =>
  given.length === wanted.length && given.every((entry, at) => entry === wanted[at]);
const sorted = (list: readonly number[]) => [...list].sort((one, other) => one - other);

export function isCorrect(problem: BrainProblem | null, given: BrainAnswer): boolean {
  switch (problem?.kind) {
    case undefined:
      return false;
    case 'truefalse':
      return Boolean(given) === problem.answer;
    case 'match':
      return given === true;
    case 'sequence': {
      const { answer, ordered } = problem;
      if (!Array.isArray(given)) return false;
      return ordered ? areEqual(given, answer) : areEqual(sorted(given), sorted(answer));
    }
    case 'choice':
      return (problem.acceptIndexes ?? [problem.answer]).includes(Number(given));
    case 'type':
      return Number(given) === problem.answer;
  }
}

const finished = (run: BrainRun, status: 'cleared' | 'failed'): BrainRun => {
  const over = { ...run, status };
  return { ...over, stars: starsFor(over), score: scoreFor(over) };
};

/** The run after an answer, or after a time-out when there is none. */
export function submitBrainAnswer(run: BrainRun, given: BrainAnswer): BrainRun {
  const problem = currentProblem(run);
  if (!problem) return run;
  const timedOut = given === null;
  const correct = !timedOut && isCorrect(problem, given);
  const { params } = run;
  const next: BrainRun = {
    ...run,
    index: run.index + 1,
    solved: run.solved + (correct ? 1 : 0),
    mistakes: run.mistakes + (correct ? 0 : 1),
    lives: run.lives - (correct ? 0 : 1),
    clock: params.seconds,
    results: [
      ...run.results,
      {
        prompt: problem.prompt,
        answer: problem.answer,
        given,
        correct,
        timedOut,
        seconds: params.seconds - run.clock,
      },
    ],
  };
  if (next.solved >= params.target) return finished(next, 'cleared');
  return next.lives <= 0 ? finished(next, 'failed') : next;
}

/** The run one second later. */
export function tickBrainClock(run: BrainRun): BrainRun {
  if (run.status !== 'playing') return run;
  const later = { ...run, clock: run.clock - 1, elapsed: run.elapsed + 1 };
  return later.clock > 0 ? later : submitBrainAnswer(later, null);
}

export const abandonBrainRun = (run: BrainRun): BrainRun =>
  run.status === 'playing' ? finished(run, 'failed') : run;

function starsFor({ status, mistakes, elapsed, params }: BrainRun): number {
  if (status !== 'cleared') return 0;
  if (mistakes === 0 && elapsed <= params.parSeconds) return 3;
  return mistakes <= 1 ? 2 : 1;
}

function scoreFor({ status, solved, lives, elapsed, params }: BrainRun): number {
  if (status !== 'cleared') return 20 * solved;
  return 100 * solved + 50 * lives + 5 * Math.max(0, params.parSeconds - elapsed);
}

/** The result of a run, as the service stores it. */
export const brainSummary = (run: BrainRun): BrainResult => ({
  engineId: run.engineId,
  modeId: run.modeId,
  level: run.level,
  cleared: run.status === 'cleared',
  stars: run.stars,
  score: run.score,
  solved: run.solved,
  target: run.params.target,
  mistakes: run.mistakes,
  elapsedSeconds: run.elapsed,
  parSeconds: run.params.parSeconds,
  accuracy: percentOf(run.solved, run.results.length),
});
