import type { QuizSession } from '../../../questions/quizSessions';

/** Where the user is in a deck, and what they have picked. */
export interface QuizProgress extends Omit<QuizSession, 'savedAt'> {
  /** The number of restarts on this screen. */
  restarts: number;
  /** The explanation under the right option is open. */
  isExplained: boolean;
  /** The user has marked the coming answer as a guess. */
  isGuess: boolean;
  /** Answered right, and not moved since: the quiz may go on to the next question by itself. */
  isJustSolved: boolean;
}

const freshQuestion = { isExplained: false, isGuess: false, isJustSolved: false };

const clampIndex = (index: number, deckSize: number) =>
  Math.max(0, Math.min(Number(index) || 0, deckSize - 1));

/** The progress of a saved session, or that of a deck which is opened for the first time. */
export const resumed = (session: QuizSession | null, deckSize: number): QuizProgress => ({
  index: clampIndex(session?.index ?? 0, deckSize),
  selected: session?.selected ?? {},
  statusMap: session?.statusMap ?? {},
  restarts: 0,
  ...freshQuestion,
});

export const restarted = ({ restarts }: QuizProgress): QuizProgress => ({
  ...resumed(null, 1),
  restarts: restarts + 1,
});

export function moved(progress: QuizProgress, to: number, deckSize: number): QuizProgress {
  const index = clampIndex(to, deckSize);
  return index === progress.index ? progress : { ...progress, index, ...freshQuestion };
}

export function picked(
  progress: QuizProgress,
  questionId: string,
  option: number,
  isCorrect: boolean,
): QuizProgress {
  return {
    ...progress,
    selected: { ...progress.selected, [questionId]: option },
    statusMap: { ...progress.statusMap, [questionId]: isCorrect ? 'correct' : 'wrong' },
    isGuess: false,
    isExplained: isCorrect,
    isJustSolved: isCorrect,
  };
}

/** Adds an answer from the drill, which never replaces one that was given in the deck. */
export function drilled(
  progress: QuizProgress,
  questionId: string,
  option: number,
  isCorrect: boolean,
): QuizProgress {
  return {
    ...progress,
    selected: { [questionId]: option, ...progress.selected },
    statusMap: { [questionId]: isCorrect ? 'correct' : 'wrong', ...progress.statusMap },
  };
}
