/*
 * Picks the board component that belongs to the kind of the round and passes its own props on
 * unchanged.
 */
import type { ComponentType } from 'react';
import type { GameRound, RoundOfKind } from '../rules/gameRounds';
import type { GameKind } from '../rules/questionGames';
import type { BoardProps } from './boardTypes';
import { IntruderBoard } from './IntruderBoard';
import { PairUpBoard } from './PairUpBoard';
import { TimelineBoard } from './TimelineBoard';
import { TrueFalseBoard } from './TrueFalseBoard';
import { TypeItBoard } from './TypeItBoard';

/**
 * The mapped type ties each kind to a board that takes exactly that kind of round, so a new kind
 * without a board fails to compile.
 */
const boards: { [Kind in GameKind]: ComponentType<BoardProps<RoundOfKind<Kind>>> } = {
  intruder: IntruderBoard,
  timeline: TimelineBoard,
  pairup: PairUpBoard,
  truefalse: TrueFalseBoard,
  typeit: TypeItBoard,
};

/** The board for this kind of round, with fresh state for each round. */
export function GameBoard(props: BoardProps) {
  const { round } = props;
  // TypeScript can't link the looked-up board to the kind of `round`; the type of `boards` makes
  // the cast hold.
  const Board = boards[round.kind] as ComponentType<BoardProps<GameRound>>;
  // Another question id makes React mount a new board, which drops picks, pairs and typed text.
  return <Board key={round.question._id} {...props} />;
}
