import type { ComponentType } from 'react';
import type { GameRound, RoundOfKind } from '../rules/gameRounds';
import type { GameKind } from '../rules/questionGames';
import type { BoardProps } from './boardTypes';
import { IntruderBoard } from './IntruderBoard';
import { PairUpBoard } from './PairUpBoard';
import { TimelineBoard } from './TimelineBoard';
import { TrueFalseBoard } from './TrueFalseBoard';
import { TypeItBoard } from './TypeItBoard';

const boards: { [Kind in GameKind]: ComponentType<BoardProps<RoundOfKind<Kind>>> } = {
  intruder: IntruderBoard,
  timeline: TimelineBoard,
  pairup: PairUpBoard,
  truefalse: TrueFalseBoard,
  typeit: TypeItBoard,
};

/** The board on which a round of its kind is played; nothing of the last round is left on it. */
export function GameBoard(props: BoardProps) {
  const { round } = props;
  const Board = boards[round.kind] as ComponentType<BoardProps<GameRound>>;
  return <Board key={round.question._id} {...props} />;
}
