import type { GameRound } from '../rules/gameRounds';

/** How a round has gone. */
export interface BoardVerdict {
  correct: boolean;
  /** From 0 to 1 for what is solved in part; null where there is only right or wrong. */
  partial: number | null;
  /** The position of the option that was picked, where one is. */
  selected?: number;
}

/** Every round gets a board of its own. */
export interface BoardProps<Round extends GameRound = GameRound> {
  round: Round;
  accent: string;
  /** The size of the question; what stands around it is a little smaller. */
  fontPx: number;
  /** The round is over: the board takes no move any more, and shows the right answer. */
  revealed: boolean;
  /** Only the first verdict of a round counts. */
  onResolve: (verdict: BoardVerdict) => void;
}
