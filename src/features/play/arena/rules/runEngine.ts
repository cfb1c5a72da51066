import type { Question } from '../../../../api/shapes/questions';
import { textOf } from '../../../../core/fields';
import { shuffleArray } from '../../../../core/shuffleArray';
import type { PlayAnswer } from './answerRecords';
import {
  EXTRA_TIME_SECONDS,
  getRunMode,
  type LadderLevel,
  type LevelTier,
  type Lifeline,
  type MillionaireTier,
  type RunMode,
} from './runModes';
import {
  advanceProgress,
  initProgress,
  isGoalReached,
  progressScore,
  type Random,
  type RunProgress,
} from './runProgress';

// Plays a run of any mode. A step that doesn't apply, as on a run that is over, returns the run unchanged.

type RunStatus = 'running' | 'won' | 'lost' | 'timeup' | 'banked';

export interface RunState {
  modeId: string;
  questions: Question[];
  /** The current question's index; past the end once none is left. */
  index: number;
  status: RunStatus;
  livesLeft: number | null;
  score: number;
  /** In a run for prizes, what a wrong answer can't take any more. */
  bankedScore: number;
  streak: number;
  bestStreak: number;
  correct: number;
  wrong: number;
  skipped: number;
  /** The current level of a ladder run. */
  level: number | null;
  /** The length of a run with a fixed time. */
  runSeconds: number | null;
  /** The seconds left for the whole run, in modes where answers add or cost time. */
  clockSeconds: number | null;
  bossHp: number | null;
  bossMaxHp: number | null;
  playerHp: number | null;
  lastHit: number;
  /** What a lifeline has added to the current question's time. */
  extraSeconds: number;
  /** The mode's lifelines; false once used. */
  lifelines: Partial<Record<Lifeline, boolean>>;
  /** The current question's options that a lifeline has ruled out. */
  hiddenOptions: number[];
  progress: RunProgress | null;
  /** The points at stake, not banked yet; null in modes without banking. */
  pot: number | null;
  rescued: number;
  /** In adaptive runs, the current difficulty: its index in `ADAPTIVE_TIERS`. */
  tierIndex: number | null;
  results: PlayAnswer[];
}

export const ADAPTIVE_TIERS = ['EASY', 'MEDIUM', 'HARD'] as const;
const MIDDLE_TIER = 1;

export const modeOf = (run: RunState): RunMode => getRunMode(run.modeId)!;
export const isOver = ({ status }: RunState): boolean => status !== 'running';
export const currentQuestion = ({ questions, index }: RunState): Question | null =>
  questions[index] ?? null;

const difficultyOf = ({ difficulty }: Question) => textOf(difficulty).toUpperCase();

interface RunOptions {
  /** For a run with a fixed time. */
  durationSeconds?: number;
  random?: Random;
}

/** Null without questions or for an unknown mode. */
export function createRun(
  modeId: string,
  questions: Question[],
  { durationSeconds, random = Math.random }: RunOptions = {},
): RunState | null {
  const mode = getRunMode(modeId);
  if (!mode || !questions.length) return null;
  const { boss, lifelines = [] } = mode;
  const middle = questions.findIndex((question) => difficultyOf(question) === 'MEDIUM');
  return {
    modeId,
    questions,
    index: mode.adaptive ? Math.max(0, middle) : 0,
    status: 'running',
    livesLeft: mode.lives,
    score: 0,
    bankedScore: 0,
    streak: 0,
    bestStreak: 0,
    correct: 0,
    wrong: 0,
    skipped: 0,
    level: mode.kind === 'ladder' ? 1 : null,
    runSeconds: mode.kind === 'timeAttack' ? durationSeconds || mode.defaultDuration! : null,
    clockSeconds: mode.startSeconds ?? null,
    bossHp: boss?.hp ?? null,
    bossMaxHp: boss?.hp ?? null,
    playerHp: boss?.playerHp ?? null,
    lastHit: 0,
    extraSeconds: 0,
    lifelines: Object.fromEntries(lifelines.map((name) => [name, true])),
    hiddenOptions: [],
    progress: initProgress(mode, questions, random),
    pot: mode.banking ? 0 : null,
    rescued: 0,
    tierIndex: mode.adaptive ? MIDDLE_TIER : null,
    results: [],
  };
}

/** The part to which the question at `index` belongs; past the end, the last one. */
function partAt<Part extends { questions: number }>(parts: Part[] | undefined, index: number) {
  let end = 0;
  return parts?.find(({ questions }) => index < (end += questions)) ?? parts?.at(-1) ?? null;
}

export const tierForIndex = ({ tiers }: RunMode, index: number): MillionaireTier | null =>
  tiers?.[index] ?? null;
const levelForIndex = ({ levels }: RunMode, index: number): LadderLevel | null =>
  partAt(levels, index);
export const tierForLevel = ({ levelTiers }: RunMode, index: number): LevelTier | null =>
  partAt(levelTiers, index);

/** The time for the current question; null if it has no clock of its own. */
export function questionSeconds(run: RunState): number | null {
  const mode = modeOf(run);
  const seconds = tierForLevel(mode, run.index)?.seconds ?? mode.questionSeconds;
  return seconds ? seconds + run.extraSeconds : null;
}

/** How many right or wrong answers in a row raise or lower the difficulty. */
const ADAPTIVE_WINDOW = 2;

function adaptiveTierAfter(tier: number, results: PlayAnswer[], window = ADAPTIVE_WINDOW): number {
  const last = results.slice(-window);
  if (last.length < window) return tier;
  if (last.every(({ correct }) => correct)) return Math.min(ADAPTIVE_TIERS.length - 1, tier + 1);
  if (last.every(({ correct }) => !correct)) return Math.max(0, tier - 1);
  return tier;
}

/** The next unanswered question of this difficulty, or of the nearest one; -1 if none is left. */
function pickAdaptiveIndex({ questions, results }: RunState, tier: number): number {
  const answered = new Set(results.map(({ question }) => question._id));
  const isUnanswered = (question: Question) => !answered.has(question._id);
  const wanted = [tier, tier + 1, tier - 1].flatMap((at) => ADAPTIVE_TIERS[at] ?? []);
  for (const difficulty of new Set([...wanted, ...ADAPTIVE_TIERS])) {
    const at = questions.findIndex((one) => isUnanswered(one) && difficultyOf(one) === difficulty);
    if (at >= 0) return at;
  }
  return questions.findIndex(isUnanswered);
}

/** Moves to the next question, or ends the run. */
function advanceRun(run: RunState, mode: RunMode): RunState {
  const next = { ...run, extraSeconds: 0, hiddenOptions: [] };
  if (mode.adaptive) {
    const tierIndex = adaptiveTierAfter(run.tierIndex ?? 0, run.results);
    const index = pickAdaptiveIndex(run, tierIndex);
    return index < 0 || run.results.length >= (mode.questionCount ?? 20)
      ? { ...next, tierIndex, index: run.questions.length, status: 'won' }
      : { ...next, tierIndex, index };
  }
  const index = run.index + 1;
  if (index < run.questions.length) {
    return { ...next, index, level: levelForIndex(mode, index)?.level ?? run.level };
  }
  return { ...bankPot(next), index, status: 'won' };
}

/** A right answer damages the boss, in a streak even more; a wrong one damages the player. */
function strike(run: RunState, mode: RunMode, correct: boolean, streak: number): Partial<RunState> {
  const { boss } = mode;
  if (!boss) return {};
  if (!correct) {
    return { lastHit: 0, playerHp: Math.max(0, (run.playerHp ?? 0) - boss.damageToPlayer) };
  }
  const lastHit = boss.damage + Math.min(boss.maxStreakBonus, (streak - 1) * boss.streakBonus);
  return { lastHit, bossHp: Math.max(0, (run.bossHp ?? 0) - lastHit) };
}

function potAfter({ pot }: RunState, { banking }: RunMode, correct: boolean): number | null {
  if (!banking || pot === null) return pot;
  if (!correct) return banking.losePotOnWrong ? 0 : pot;
  return banking.grow === 'double' ? 2 * pot || banking.step : pot + banking.step;
}

/** In percent. */
export const accuracyOf = (correct: number, answered: number): number =>
  answered ? Math.round((correct / answered) * 100) : 0;

/** 100 for the first right answer in a row, a tenth more for each that follows, at most 200. */
const streakPoints = (streak: number) => Math.round(100 * Math.min(2, 1 + 0.1 * (streak - 1)));

function speedPoints(elapsedMs: number, seconds: number | null): number {
  const left = 1 - elapsedMs / (1000 * (seconds ?? 20));
  return Math.round(20 + 180 * Math.min(1, Math.max(0, left)));
}

interface Judged {
  correct: boolean;
  elapsedMs: number;
  /** Points earned by the run's progress, which replace the usual ones; null in runs without progress. */
  progressPoints: number | null;
}

/** The score after an answer. `run` includes that answer in everything but the score. */
function scoreAfter(run: RunState, mode: RunMode, answer: Judged): Partial<RunState> {
  if (mode.kind === 'millionaire') {
    const tier = answer.correct ? tierForIndex(mode, run.index) : null;
    if (!tier) return {};
    return { score: tier.prize, ...(tier.checkpoint && { bankedScore: tier.prize }) };
  }
  switch (mode.scoreMode) {
    case 'bestStreak':
      return { score: run.bestStreak };
    case 'bossDamage':
      return { score: (run.bossMaxHp ?? 0) - (run.bossHp ?? 0) };
    case 'accuracy':
      return { score: accuracyOf(run.correct, run.results.length) };
    case 'speed':
      if (!answer.correct) return {};
      return { score: run.score + speedPoints(answer.elapsedMs, mode.questionSeconds) };
    case 'banked':
      return {};
    case 'rescued':
      return { score: run.rescued };
    case 'progress':
      return { score: progressScore(run.progress, run.score) };
    default:
      if (answer.progressPoints !== null) return { score: run.score + answer.progressPoints };
      return answer.correct ? { score: run.score + streakPoints(run.streak) } : {};
  }
}

/** What is left of the score when the run is lost. */
const scoreOnLoss = (run: RunState): number =>
  modeOf(run).kind === 'millionaire' ? run.bankedScore : run.score;

/** Judges the answer to the current question; `choice` is null when the time ran out. */
export function answerQuestion(
  run: RunState,
  choice: number | null,
  elapsedMs: number,
  random: Random = Math.random,
): RunState {
  const mode = modeOf(run);
  const question = currentQuestion(run);
  if (isOver(run) || !question) return run;

  const timedOut = choice === null;
  const correct = !timedOut && choice === Number(question.answerIndex);
  const streak = correct ? run.streak + 1 : 0;
  const topic = textOf(question[mode.territoryKey ?? '_mainTopic']);
  const advance =
    run.progress && advanceProgress(mode, run.progress, { isCorrect: correct, topic }, random);
  const { clock } = mode;
  const answered: RunState = {
    ...run,
    streak,
    bestStreak: Math.max(run.bestStreak, streak),
    correct: run.correct + (correct ? 1 : 0),
    wrong: run.wrong + (correct ? 0 : 1),
    clockSeconds:
      clock && run.clockSeconds !== null
        ? Math.max(0, run.clockSeconds + (correct ? clock.onCorrect : clock.onWrong))
        : run.clockSeconds,
    ...strike(run, mode, correct, streak),
    pot: potAfter(run, mode, correct),
    rescued: run.rescued + (correct && mode.scoreMode === 'rescued' ? 1 : 0),
    progress: advance?.progress ?? null,
    results: [
      ...run.results,
      { question, choiceIndex: choice, correct, timedOut, elapsedMs: Math.max(0, elapsedMs) },
    ],
  };
  const progressPoints = advance?.points ?? null;
  const next = {
    ...answered,
    ...scoreAfter(answered, mode, { correct, elapsedMs, progressPoints }),
  };

  if (correct) return hasReachedGoal(next) ? { ...next, status: 'won' } : advanceRun(next, mode);

  if (next.livesLeft !== null) next.livesLeft = Math.max(0, next.livesLeft - 1);
  if (mode.endsOnWrong || next.livesLeft === 0 || next.playerHp === 0) {
    return { ...next, status: 'lost', score: scoreOnLoss(next) };
  }
  if (next.clockSeconds === 0) return { ...next, status: 'timeup' };
  return advanceRun(next, mode);
}

/** Whether the run has reached a goal other than the end of its questions. */
export function hasReachedGoal(run: RunState): boolean {
  const mode = modeOf(run);
  if (mode.boss) return run.bossHp === 0;
  if (mode.targetStreak) return run.streak >= mode.targetStreak;
  return run.progress !== null && isGoalReached(mode, run.progress);
}

/** Uses a lifeline that is still available. */
export function applyLifeline(
  run: RunState,
  name: Lifeline,
  random: Random = Math.random,
): RunState {
  const question = currentQuestion(run);
  if (isOver(run) || !run.lifelines[name] || !question) return run;
  const next = { ...run, lifelines: { ...run.lifelines, [name]: false } };
  switch (name) {
    case 'fifty': {
      const options = question.options ?? [];
      const wrong = options.map((_, at) => at).filter((at) => at !== Number(question.answerIndex));
      const count = Math.min(2, Math.max(0, options.length - 2));
      return { ...next, hiddenOptions: shuffleArray(wrong, random).slice(0, count) };
    }
    case 'skip':
      return advanceRun({ ...next, skipped: run.skipped + 1 }, modeOf(run));
    case 'time':
      return { ...next, extraSeconds: run.extraSeconds + EXTRA_TIME_SECONDS };
  }
}

/** Takes a second off the whole run's clock. */
export function tickRunClock(run: RunState): RunState {
  if (isOver(run) || run.clockSeconds === null) return run;
  const clockSeconds = Math.max(0, run.clockSeconds - 1);
  return { ...run, clockSeconds, status: clockSeconds ? 'running' : 'timeup' };
}

export const endOnTime = (run: RunState): RunState =>
  isOver(run) ? run : { ...run, status: 'timeup' };

/** Banks what is at stake. */
export const bankPot = (run: RunState): RunState =>
  isOver(run) || !run.pot ? run : { ...run, score: run.score + run.pot, pot: 0 };

/** The score that can't be lost any more: until the run is over, only what is banked. */
export const safeScore = (run: RunState): number =>
  isOver(run) || run.pot !== null ? run.score : run.bankedScore;

/** Ends a run for prizes with what is won. */
export const walkAway = (run: RunState): RunState =>
  isOver(run) || modeOf(run).kind !== 'millionaire' ? run : { ...run, status: 'banked' };

interface RunSummary {
  score: number;
  answered: number;
  correct: number;
  wrong: number;
  skipped: number;
  /** Percent. */
  accuracy: number;
  bestStreak: number;
  totalMs: number;
}

export function runSummary({ results, ...run }: RunState): RunSummary {
  return {
    score: run.score,
    answered: results.length,
    correct: run.correct,
    wrong: run.wrong,
    skipped: run.skipped,
    accuracy: accuracyOf(run.correct, results.length),
    bestStreak: run.bestStreak,
    totalMs: results.reduce((sum, { elapsedMs }) => sum + elapsedMs, 0),
  };
}
