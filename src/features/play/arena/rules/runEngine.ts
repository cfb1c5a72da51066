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
  /** Of the current question; past the end once there is none left. */
  index: number;
  status: RunStatus;
  livesLeft: number | null;
  score: number;
  /** What a lost run for prizes keeps. */
  bankedScore: number;
  streak: number;
  bestStreak: number;
  correct: number;
  wrong: number;
  skipped: number;
  /** Of a ladder. */
  level: number | null;
  /** How long a run against the time lasts. */
  runSeconds: number | null;
  /** Left for the whole run, where answers win and cost time. */
  clockSeconds: number | null;
  bossHp: number | null;
  bossMaxHp: number | null;
  playerHp: number | null;
  lastHit: number;
  /** Added to the current question. */
  extraSeconds: number;
  /** Those that the mode has; false once used. */
  lifelines: Partial<Record<Lifeline, boolean>>;
  /** Options of the current question. */
  hiddenOptions: number[];
  progress: RunProgress | null;
  /** At stake, not yet banked. */
  pot: number | null;
  rescued: number;
  /** The difficulty that follows the player, by its place in `ADAPTIVE_TIERS`. */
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
  /** Of a run against the time. */
  durationSeconds?: number;
  random?: Random;
}

/** Null without questions, or for a mode that there isn't. */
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

/** The entry that holds the question at a position, where each one has a few; past the end the last. */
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

/** For the current question; null when it has no clock of its own. */
export function questionSeconds(run: RunState): number | null {
  const mode = modeOf(run);
  const seconds = tierForLevel(mode, run.index)?.seconds ?? mode.questionSeconds;
  return seconds ? seconds + run.extraSeconds : null;
}

/** The difficulty goes up or down after so many equal answers. */
const ADAPTIVE_WINDOW = 2;

function adaptiveTierAfter(tier: number, results: PlayAnswer[], window = ADAPTIVE_WINDOW): number {
  const last = results.slice(-window);
  if (last.length < window) return tier;
  if (last.every(({ correct }) => correct)) return Math.min(ADAPTIVE_TIERS.length - 1, tier + 1);
  if (last.every(({ correct }) => !correct)) return Math.max(0, tier - 1);
  return tier;
}

/** The next question that wasn't asked, of the difficulty or the nearest to it; -1 when none is left. */
function pickAdaptiveIndex({ questions, results }: RunState, tier: number): number {
  const answered = new Set(results.map(({ question }) => question._id));
  const open = (question: Question) => !answered.has(question._id);
  const wanted = [tier, tier + 1, tier - 1].flatMap((at) => ADAPTIVE_TIERS[at] ?? []);
  for (const difficulty of new Set([...wanted, ...ADAPTIVE_TIERS])) {
    const at = questions.findIndex((one) => open(one) && difficultyOf(one) === difficulty);
    if (at >= 0) return at;
  }
  return questions.findIndex(open);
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

/** 12 and more for each answer in a row. */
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
  /** Earned by the progress, where it earns points in place of the answer. */
  progressPoints: number | null;
}

/** `run` is the run after the answer, but for its score. */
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

  if (correct) return reachesGoal(next) ? { ...next, status: 'won' } : advanceRun(next, mode);

  if (next.livesLeft !== null) next.livesLeft = Math.max(0, next.livesLeft - 1);
  if (mode.endsOnWrong || next.livesLeft === 0 || next.playerHp === 0) {
    return { ...next, status: 'lost', score: scoreOnLoss(next) };
  }
  if (next.clockSeconds === 0) return { ...next, status: 'timeup' };
  return advanceRun(next, mode);
}

/** Whether the run has reached a goal other than the end of its questions. */
export function reachesGoal(run: RunState): boolean {
  const mode = modeOf(run);
  if (mode.boss) return run.bossHp === 0;
  if (mode.targetStreak) return run.streak >= mode.targetStreak;
  return run.progress !== null && isGoalReached(mode, run.progress);
}

/** Takes one of the run's lifelines, unless it is used. */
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

/** A second of the whole run's time is over. */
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

/** The score that counts if the run ends here: until it is over, only what is banked. */
export const safeScore = (run: RunState): number =>
  isOver(run) || run.pot !== null ? run.score : run.bankedScore;

/** Ends a run for prizes with what is won. */
export const walkAway = (run: RunState): RunState =>
  isOver(run) || modeOf(run).kind !== 'millionaire' ? run : { ...run, status: 'banked' };

export interface RunSummary {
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
