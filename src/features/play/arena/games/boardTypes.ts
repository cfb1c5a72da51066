import type { GameRound } from '../rules/gameRounds';

/** The result of a round. */
export interface BoardVerdict {
  correct: boolean;
  /** The solved share, from 0 to 1; null in games that know only right and wrong. */
  partial: number | null;
  /** The index of the picked option; absent in games without options. */
  selected?: number;
}

/** The props of every game's board. Each round mounts a new one. */
export interface BoardProps<Round extends GameRound = GameRound> {
  round: Round;
  accent: string;
  /** The question's font size; the texts around it are a little smaller. */
  fontPx: number;
  /** The round is over: the board ignores taps and shows the right answer. */
  revealed: boolean;
  /** Only the first verdict of a round counts. */
  onResolve: (verdict: BoardVerdict) => void;
}
