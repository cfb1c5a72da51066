import { useEffect, useEffectEvent, useState } from 'react';
import type { Question } from '../../../api/shapes/questions';
import { useJustChanged } from '../../../core/doubleTap';
import { useStored } from '../../../core/useStored';
import {
  clearQuizSession,
  isAllAnswered,
  readQuizSession,
  saveQuizSession,
} from '../../../questions/quizSessions';
import { drilled, moved, neighbour, picked, restarted, resumed } from './quizProgress';

const ADVANCE_MS = 1200;

export type QuizSessionState = ReturnType<typeof useQuizSession>;

/** The user's progress in a deck, which continues where it was left. `key` names its saved session. */
export function useQuizSession(questions: Question[], key: string) {
  const [progress, setProgress] = useState(() => resumed(readQuizSession(key), questions));
  const { index, selected, statusMap, firstTries, isJustSolved } = progress;
  const [isAuto, setAuto] = useStored('quizAutoAdvance', (stored) => stored === 'true');

  const isFinished = isAllAnswered(questions, statusMap);
  const shownId = questions[index]?._id;
  useEffect(() => {
    // Few sessions are kept: one without an answer or a move must not push out another.
    if (index > 0 || Object.keys(selected).length) {
      saveQuizSession(key, { index, shownId, selected, statusMap, firstTries, isFinished });
    }
  }, [key, index, shownId, selected, statusMap, firstTries, isFinished]);

  const [advanceCount, setAdvanceCount] = useState(0);
  const hasJustAdvanced = useJustChanged(advanceCount);
  const isLast = neighbour(progress, 1, questions) === undefined;
  const step = (by: 1 | -1) =>
    setProgress((now) => moved(now, neighbour(now, by, questions) ?? now.index));
  const advance = useEffectEvent(() => {
    step(1);
    setAdvanceCount((made) => made + 1);
  });
  const willAdvance = isAuto && isJustSolved && !isLast;
  useEffect(() => {
    if (!willAdvance) return;
    const timer = setTimeout(() => advance(), ADVANCE_MS);
    return () => clearTimeout(timer);
  }, [willAdvance, index]);

  /** Cancels the automatic move to the next question. */
  const stayOnQuestion = () => setProgress((now) => ({ ...now, isJustSolved: false }));

  return {
    ...progress,
    isFirst: neighbour(progress, -1, questions) === undefined,
    isLast,
    isAuto,
    /** The quiz has just advanced by itself: a tap or a key may still be meant for the question before. */
    hasJustAdvanced,
    /** Takes effect with the next answer: an explanation that is being read must not disappear. */
    toggleAuto() {
      setAuto(!isAuto);
      stayOnQuestion();
    },
    stayOnQuestion,
    step,
    jump: (to: number) => setProgress((now) => ({ ...moved(now, to), isReview: false })),
    /** From now on, steps lead only to questions whose first pick was wrong. */
    review: (from: number) => setProgress((now) => ({ ...moved(now, from), isReview: true })),
    pick: (questionId: string, option: number, isCorrect: boolean) =>
      setProgress((now) => picked(now, questionId, option, isCorrect)),
    /** Adds an answer of the drill if its question is in this deck. */
    addDrilled(questionId: string, option: number, isCorrect: boolean) {
      if (questions.some(({ _id }) => _id === questionId)) {
        setProgress((now) => drilled(now, questionId, option, isCorrect));
      }
    },
    toggleGuess: () => setProgress((now) => ({ ...now, isGuess: !now.isGuess })),
    toggleExplanation: () => setProgress((now) => ({ ...now, isExplained: !now.isExplained })),
    restart() {
      clearQuizSession(key);
      setProgress(restarted);
    },
  };
}
