import type { ArenaSession } from '../../../../api/shapes/arena';
import type { Attempt } from '../../../../api/shapes/quiz';
import type { GameRound } from './gameRounds';
import type { QuestionGame } from './questionGames';
import { accuracyOf } from './runEngine';
import { questionAttempt, questionResult } from './answerRecords';

const BASE = 100;
const SPEED_MAX = 60;
/** Answers within this share of the round's time earn the full speed bonus. */
const FAST_FRACTION = 0.2;
const STREAK_STEP = 0.1;
const STREAK_MAX = 2;

export interface GameRoundResult {
  round: GameRound;
  correct: boolean;
  /** From 0 to 1 for a round that can be solved in part, else null. */
  partial: number | null;
  elapsedMs: number;
  points: number;
  timedOut: boolean;
  /** The index of the picked option; null if none was picked. */
  selected: number | null;
}

interface RoundScore {
  points: number;
  base: number;
  speed: number;
  multiplier: number;
  streakAfter: number;
}

/** 60 points within the first fifth of the time, then steadily fewer until it is up. */
export function speedBonus(elapsedMs: number, roundSeconds: number): number {
  if (!(elapsedMs >= 0)) return 0;
  const roundMs = 1000 * roundSeconds;
  const fastMs = roundMs * FAST_FRACTION;
  const left = (roundMs - elapsedMs) / (roundMs - fastMs);
  return Math.round(SPEED_MAX * Math.min(1, Math.max(0, left)));
}

export const streakMultiplier = (streakBefore: number): number =>
  Math.min(STREAK_MAX, 1 + streakBefore * STREAK_STEP);

interface Solved {
  correct: boolean;
  elapsedMs: number;
  roundSeconds: number;
  streakBefore: number;
  partial: number | null;
}

/** A partly solved round earns its share of the base points, but no bonus, and ends the streak. */
export function scoreRound(solved: Solved): RoundScore {
  const { correct, elapsedMs, roundSeconds, streakBefore, partial } = solved;
  const credit = partial ?? (correct ? 1 : 0);
  if (!credit) return { points: 0, base: 0, speed: 0, multiplier: 1, streakAfter: 0 };
  const multiplier = correct ? streakMultiplier(streakBefore) : 1;
  const base = Math.round(BASE * credit);
  const speed = correct ? speedBonus(elapsedMs, roundSeconds) : 0;
  return {
    points: Math.round((base + speed) * multiplier),
    base,
    speed,
    multiplier,
    streakAfter: correct ? streakBefore + 1 : 0,
  };
}

/** How many right answers in a row there are at the end. */
export const streakOf = (results: GameRoundResult[]): number =>
  results.length - 1 - results.findLastIndex(({ correct }) => !correct);

interface GameSummary {
  score: number;
  answered: number;
  correct: number;
  wrong: number;
  /** Percent. */
  accuracy: number;
  bestStreak: number;
  totalMs: number;
}

export function summarizeSession(results: GameRoundResult[]): GameSummary {
  const sumOf = (value: (result: GameRoundResult) => number) =>
    results.reduce((sum, result) => sum + value(result), 0);
  const answered = results.length;
  const correct = sumOf((result) => (result.correct ? 1 : 0));
  return {
    score: sumOf(({ points }) => points),
    answered,
    correct,
    wrong: answered - correct,
    accuracy: accuracyOf(correct, answered),
    bestStreak: Math.max(0, ...results.map((_, at) => streakOf(results.slice(0, at + 1)))),
    totalMs: sumOf(({ elapsedMs }) => elapsedMs),
  };
}

export interface GameVerdict {
  label: string;
  tone: 'good' | 'warn' | 'danger' | 'neutral';
}

export function sessionVerdict({
  accuracy,
  answered,
}: Pick<GameSummary, 'accuracy' | 'answered'>): GameVerdict {
  if (!answered) return { label: 'No rounds played', tone: 'neutral' };
  if (accuracy >= 90) return { label: 'Sharp', tone: 'good' };
  if (accuracy >= 70) return { label: 'Solid', tone: 'good' };
  if (accuracy >= 50) return { label: 'Getting there', tone: 'warn' };
  return { label: 'Worth revising', tone: 'danger' };
}

const answerOf = ({ round, correct, timedOut, selected, elapsedMs }: GameRoundResult) => ({
  question: round.question,
  choiceIndex: timedOut ? null : selected,
  correct,
  timedOut,
  elapsedMs,
});

/** The answers as attempts, for the revision schedule. */
export const toAttempts = (
  results: GameRoundResult[],
  userId: string,
  game: QuestionGame,
): Attempt[] =>
  results.flatMap((result) => {
    const attempt = questionAttempt(answerOf(result), userId, {
      source: 'arena-game',
      sourceId: game.id,
    });
    return attempt ? { ...attempt, partialCredit: result.partial } : [];
  });

/** The record of a finished or abandoned play; null if nothing was answered. */
export function gameSessionPayload(
  results: GameRoundResult[],
  game: QuestionGame,
  exam: string,
  now = new Date(),
): ArenaSession | null {
  if (!results.length) return null;
  const { score, bestStreak } = summarizeSession(results);
  return {
    kind: 'game',
    gameId: game.id,
    label: game.label,
    exam: exam || results[0]!.round.question.exam || '',
    score,
    bestStreak,
    outcome: 'finished',
    skippedCount: 0,
    endedAt: now.toISOString(),
    questionResults: results.map((result) => ({
      ...questionResult(answerOf(result)),
      partialCredit: result.partial,
    })),
  };
}
