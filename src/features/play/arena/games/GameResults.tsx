/*
 * Turns the results of a finished play into what the shared results page shows. The summary is
 * computed once from the results; the score text and the verdict, with its label and tone, both
 * come from it, so they can't disagree. The rounds are listed for review in the order they were
 * played.
 */
import type { ReviewedAnswer } from '../AnswerReview';
import { PlayResults } from '../PlayResults';
import { describeAnswer } from '../rules/gameRounds';
import { sessionVerdict, summarizeSession, type GameRoundResult } from '../rules/gameScoring';
import type { QuestionGame } from '../rules/questionGames';

/**
 * `||` also skips an empty stem, so the review then shows the full question text. A missing
 * explanation becomes an empty string.
 */
const reviewedAnswer = ({ round, correct, timedOut }: GameRoundResult): ReviewedAnswer => ({
  isRight: correct,
  timedOut,
  question: round.stem || round.question.question || '',
  answer: describeAnswer(round),
  explanation: round.question.explanation ?? '',
});

interface GameResultsProps {
  game: QuestionGame;
  results: GameRoundResult[];
  /** The best score before this play. */
  bestBefore: number;
  fontPx: number;
  onPlayAgain: () => void;
}

export function GameResults({ game, results, bestBefore, fontPx, onPlayAgain }: GameResultsProps) {
  const summary = summarizeSession(results);
  const verdict = sessionVerdict(summary);
  const { label, accent } = game;
  return (
    <PlayResults
      label={label}
      accent={accent}
      scoreText={String(summary.score)}
      outcome={verdict.label}
      tone={verdict.tone}
      bestBefore={bestBefore}
      summary={summary}
      answers={results.map(reviewedAnswer)}
      fontPx={fontPx}
      onPlayAgain={onPlayAgain}
    />
  );
}
