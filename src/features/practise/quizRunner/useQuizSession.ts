import { useEffect, useState } from 'react';
import type { Question } from '../../../api/shapes/questions';
import { useJustChanged } from '../../../core/doubleTap';
import { useStored } from '../../../core/useStored';
import {
  clearQuizSession,
  readQuizSession,
  saveQuizSession,
} from '../../../questions/quizSessions';
import { drilled, moved, picked, restarted, resumed } from './quizProgress';

const ADVANCE_MS = 1200;

export type QuizSessionState = ReturnType<typeof useQuizSession>;

/** The user's way through a deck, from where it was left; `key` is where the phone keeps it. */
export function useQuizSession(questions: Question[], key: string) {
  const deckSize = questions.length;
  const [progress, setProgress] = useState(() => resumed(readQuizSession(key), deckSize));
  const { index, selected, statusMap, isJustSolved } = progress;
  const [isAuto, setAuto] = useStored('quizAutoAdvance', (stored) => stored === 'true');

  useEffect(() => {
    // A deck that was merely opened is not worth a place among the saved ones.
    if (index > 0 || Object.keys(selected).length) {
      saveQuizSession(key, { index, selected, statusMap });
    }
  }, [key, index, selected, statusMap]);

  const [movesMade, setMovesMade] = useState(0);
  const hasJustMovedOn = useJustChanged(movesMade);
  const movesOn = isAuto && isJustSolved && index < deckSize - 1;
  useEffect(() => {
    if (!movesOn) return;
    const timer = setTimeout(() => {
      setProgress((now) => moved(now, index + 1, deckSize));
      setMovesMade((made) => made + 1);
    }, ADVANCE_MS);
    return () => clearTimeout(timer);
  }, [movesOn, index, deckSize]);

  /** The question stays until the user moves on. */
  const stay = () => setProgress((now) => ({ ...now, isJustSolved: false }));

  return {
    ...progress,
    isAuto,
    /** By itself, a moment ago: a finger or a key may still be meant for the question before. */
    hasJustMovedOn,
    /** From the next answer on: whoever reads an explanation meanwhile keeps it. */
    toggleAuto() {
      setAuto(!isAuto);
      stay();
    },
    stay,
    step(by: 1 | -1) {
      if (by === 1 && hasJustMovedOn) return;
      setProgress((now) => moved(now, now.index + by, deckSize));
    },
    jump: (to: number) => setProgress((now) => moved(now, to, deckSize)),
    pick: (questionId: string, option: number, isCorrect: boolean) =>
      setProgress((now) => picked(now, questionId, option, isCorrect)),
    /** Takes an answer of the drill over, if it was to a question of this deck. */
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
