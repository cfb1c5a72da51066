import type { BoardVerdict } from './boardTypes';
import type { GameRound } from '../rules/gameRounds';
import { scoreRound, streakMultiplier, streakOf, type GameRoundResult } from '../rules/gameScoring';
import type { QuestionGame } from '../rules/questionGames';

// The state of a quick game: its rounds, and the results of those that are over.

export interface GamePlay {
  rounds: GameRound[];
  /** The index of the current round. */
  index: number;
  results: GameRoundResult[];
}

export const startGame = (rounds: GameRound[]): GamePlay => ({ rounds, index: 0, results: [] });

/** The current round is over: its answer is shown until the player goes on. */
export const isRevealed = ({ index, results }: GamePlay): boolean => results.length > index;

/** The player has gone on after the last round. */
export const isOver = ({ rounds, index }: GamePlay): boolean => index === rounds.length;

/** All rounds are answered; the last answer may still be shown. */
export const isFullyAnswered = ({ rounds, results }: GamePlay): boolean =>
  results.length === rounds.length;

/** A null verdict: the time has run out. Only the first verdict of a round counts. */
export function resolveRound(
  play: GamePlay,
  { roundSeconds }: QuestionGame,
  verdict: BoardVerdict | null,
  elapsedMs: number,
): GamePlay {
  const { results } = play;
  const round = play.rounds[play.index];
  if (!round || isRevealed(play)) return play;
  const { correct, partial, selected = null } = verdict ?? { correct: false, partial: 0 };
  const streakBefore = streakOf(results);
  const { points } = scoreRound({ correct, partial, elapsedMs, roundSeconds, streakBefore });
  const timedOut = !verdict;
  const result = { round, correct, partial, elapsedMs, points, timedOut, selected };
  return { ...play, results: [...results, result] };
}

export const nextRound = (play: GamePlay): GamePlay =>
  isRevealed(play) ? { ...play, index: play.index + 1 } : play;

/** The result of the last round, in a few words. */
export function roundResultText(results: GameRoundResult[]): string {
  const last = results.at(-1);
  if (last?.timedOut) return "Time's up";
  if (!last?.points) return 'Not this time';
  if (!last.correct) return `Partly right · +${last.points}`;
  const multiplier = streakMultiplier(streakOf(results.slice(0, -1)));
  return `+${last.points}${multiplier > 1 ? ` (×${multiplier.toFixed(1)})` : ''}`;
}
