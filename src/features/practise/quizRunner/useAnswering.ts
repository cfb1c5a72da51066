import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { getAnswerIndex } from '../../../api/questionReaders';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { dialog } from '../../../core/dialog';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import { createAttempt } from '../../../questions/attempts';
import { attemptSource, type DeckOrigin } from '../../../questions/deckOrigin';
import { createMistakeVerdicts } from '../../../questions/mistakeVerdicts';
import { resolveMeta } from '../../../questions/question';
import { useActiveStopwatch } from '../../../questions/useActiveStopwatch';
import { confirmFeedback, tapFeedback } from '../../../ui/haptics';
import type { QuizSessionState } from './useQuizSession';

interface Answering {
  question: Question;
  meta: QuizMeta;
  origin: DeckOrigin;
  session: QuizSessionState;
  queue: AttemptQueue;
  /** Something else is shown in the question's place, which takes no time from it. */
  isHidden: boolean;
}

/** Takes the answers to the current question, and times them. */
export function useAnswering({ question, meta, origin, session, queue, isHidden }: Answering) {
  const user = useCurrentUserId();
  const [recordVerdict] = useState(createMistakeVerdicts);
  const isAnswered = session.selected[question._id] !== undefined;
  // A test of the same deck opens over this screen, which stays mounted.
  const isCovered = !useIsFocused();
  const { getElapsedMs } = useActiveStopwatch(`${question._id} ${session.restarts}`, {
    paused: isAnswered || isHidden || isCovered,
    tick: false,
  });

  function pick(selectedAnswer: number) {
    const isCorrect = selectedAnswer === getAnswerIndex(question);
    // A second tap on the option that has just turned red is no further mistake.
    const isRepeated = !isCorrect && selectedAnswer === session.selected[question._id];
    if (session.hasJustAdvanced || isRepeated) return;
    if (!user) {
      dialog.alert('Login required', 'Please login to attempt questions.', { variant: 'warning' });
      return;
    }
    const { isGuess } = session;
    queue.addAttempt(
      createAttempt(question, resolveMeta(question, meta), {
        ...attemptSource(origin),
        userId: user,
        selectedAnswer,
        isCorrect,
        isGuess,
        timeSpentMs: getElapsedMs(),
      }),
    );
    queue.scheduleFlush();
    if (origin.mistakeSession) recordVerdict(question._id, isCorrect && !isGuess);
    session.pick(question._id, selectedAnswer, isCorrect);
    if (isCorrect) confirmFeedback();
    else tapFeedback();
  }

  return { pick, isAnswered, getElapsedMs };
}
