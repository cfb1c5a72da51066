/*
 * Puts one round on screen: the line with progress and clock, the board, and, once the round is
 * revealed, the feedback with the button to go on. A verdict from the board and a clock that runs
 * out both arrive at `onResolve`, the clock with null in place of a verdict. All three parts
 * follow the same `revealed`, so the clock stops and the board shows its solution in the same
 * render that brings the feedback.
 */
import type { QuestionGame } from '../rules/questionGames';
import type { BoardVerdict } from './boardTypes';
import { GameBoard } from './GameBoard';
import { isFullyAnswered, isRevealed, type GamePlay } from './gamePlay';
import { RoundFeedback } from './RoundFeedback';
import { RoundLine } from './RoundLine';

interface CurrentRoundProps {
  game: QuestionGame;
  play: GamePlay;
  fontPx: number;
  /** Null when the time has run out. */
  onResolve: (verdict: BoardVerdict | null) => void;
  onNext: () => void;
}

/** The current round. Remounted for each one, so that its board and clock start fresh. */
export function CurrentRound({ game, play, fontPx, onResolve, onNext }: CurrentRoundProps) {
  const { accent, roundSeconds } = game;
  const { rounds, index, results } = play;
  // Derived from `play` rather than held here, so the caller must record the result in `play`
  // before anything on this screen changes.
  const revealed = isRevealed(play);
  return (
    <>
      <RoundLine
        index={index}
        count={rounds.length}
        accent={accent}
        seconds={roundSeconds}
        isOver={revealed}
        onTimeOut={() => onResolve(null)}
      />
      <GameBoard
        round={rounds[index]!}
        accent={accent}
        fontPx={fontPx}
        revealed={revealed}
        onResolve={onResolve}
      />
      {revealed && (
        <RoundFeedback
          results={results}
          isLast={isFullyAnswered(play)}
          accent={accent}
          fontPx={fontPx}
          onNext={onNext}
        />
      )}
    </>
  );
}
