import type { Question } from '../api/shapes/questions';

export interface LockInDrillProps {
  /** Each time it turns true, the drill starts afresh. */
  visible: boolean;
  questions: Question[];
  onClose: () => void;
  /** Once for each question, at the moment it is answered. */
  onAnswer: (
    question: Question,
    optionIndex: number,
    isCorrect: boolean,
    elapsedMs: number,
  ) => void;
}

export function LockInDrill(_: LockInDrillProps) {
  return null;
}
