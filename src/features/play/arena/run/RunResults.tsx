/*
 * Turns a finished run into what the shared result page shows. `runSummary` supplies the figures,
 * `runOutcome` the verdict and its tone, and `reviewedAnswer` reshapes each result for the review.
 * What stands below depends on the code: a way back to the challenge, or an offer to challenge a
 * friend with this run.
 */
import { useNavigation } from '@react-navigation/native';
import type { ReviewedAnswer } from '../AnswerReview';
import { PlayButton } from '../PlayButton';
import { PlayResults } from '../PlayResults';
import type { PlayAnswer } from '../rules/answerRecords';
import { isChallengeMode } from '../rules/challenges';
import { runSummary, type RunState } from '../rules/runEngine';
import type { RunMode } from '../rules/runModes';
import { runOutcome } from '../rules/runOutcome';
import { ChallengeFriend } from './ChallengeFriend';
import { scoreText } from './prizes';

/** Texts and options need no cleaning: the questions have passed `playableQuestions`. */
function reviewedAnswer({ question, choiceIndex, correct, timedOut }: PlayAnswer): ReviewedAnswer {
  // With the options Ganga and Godavari, a null choice and answer index 1, the choice looks up
  // index -1, finds nothing and becomes "—", and the answer is "Godavari". A missing answer index
  // turns into NaN and gives an empty text.
  const { question: text = '', options = [], answerIndex, explanation = '' } = question;
  return {
    isRight: correct,
    timedOut,
    question: text,
    chosen: options[choiceIndex ?? -1] || '—',
    answer: options[Number(answerIndex)] ?? '',
    explanation,
  };
}

interface RunResultsProps {
  mode: RunMode;
  run: RunState;
  /** The challenge's code; empty for an ordinary run. */
  code: string;
  /** The best score before this run. */
  bestBefore: number;
  fontPx: number;
  /**
   * Not passed on when there is a code, as a challenge can be played only once.
   */
  onPlayAgain: () => void;
}

export function RunResults({ mode, run, code, bestBefore, fontPx, onPlayAgain }: RunResultsProps) {
  const navigation = useNavigation();
  const { accent } = mode;
  const summary = runSummary(run);
  const outcome = runOutcome(run);
  // A friend can be challenged only in a mode that allows it and after at least one answer, since
  // an empty run sets nothing to beat.
  return (
    <PlayResults
      label={mode.label}
      accent={accent}
      scoreText={scoreText(mode, summary.score)}
      outcome={outcome.label}
      tone={outcome.tone}
      bestBefore={bestBefore}
      summary={summary}
      answers={run.results.map(reviewedAnswer)}
      fontPx={fontPx}
      onPlayAgain={code ? undefined : onPlayAgain}
    >
      {code ? (
        <PlayButton
          label="See the result"
          accent={accent}
          // `pop` goes back to the open challenge, instead of opening it a second time.
          onPress={() => navigation.navigate('ArenaChallenge', { code }, { pop: true })}
        />
      ) : (
        summary.answered > 0 &&
        isChallengeMode(mode.id) && <ChallengeFriend mode={mode} modeId={mode.id} run={run} />
      )}
    </PlayResults>
  );
}
