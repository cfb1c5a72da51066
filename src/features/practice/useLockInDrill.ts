import type { Question, QuizMeta } from '../../api/shapes/questions';
import type { AttemptQueue } from '../../questions/attemptQueue';
import type { LockInDrillProps } from '../../questions/LockInDrill';

interface Deck {
  questions: Question[];
  meta: QuizMeta;
  dataName?: string;
  /** The question from which the drill is started. */
  question: Question | undefined;
  isPicked: (question: Question) => boolean;
  queue: AttemptQueue;
  /** Each answer of the drill, also to questions outside the deck. */
  onAnswered: (question: Question, optionIndex: number, isCorrect: boolean) => void;
}

/** Finds up to three questions like the one shown and asks them. */
export function useLockInDrill(_: Deck): {
  start: () => void;
  isSearching: boolean;
  drill: LockInDrillProps;
} {
  return {
    start: () => {},
    isSearching: false,
    drill: { visible: false, questions: [], onClose: () => {}, onAnswer: () => {} },
  };
}
