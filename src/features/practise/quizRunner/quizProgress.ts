import type { Question } from '../../../api/shapes/questions';
import type { QuizSession, Statuses } from '../../../questions/quizSessions';
import { nextOpen } from './deckStats';

/** Where the user is in a deck, and what they have picked. */
interface QuizProgress extends Omit<QuizSession, 'savedAt' | 'isFinished' | 'shownId'> {
  firstTries: Statuses;
  /** Only the questions whose first pick was wrong are shown, one after the other. */
  isReview: boolean;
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

/** The question that was shown; if the deck has lost it, or has grown since it was finished, the first open one. */
function placeIn(questions: Question[], session: QuizSession): number {
  const { index, shownId, statusMap, isFinished } = session;
  if (shownId === undefined) return Math.max(0, Math.min(Number(index) || 0, questions.length - 1));
  const shown = isFinished ? -1 : questions.findIndex(({ _id }) => _id === shownId);
  return shown < 0 ? nextOpen(questions, statusMap, 0) : shown;
}

/** The progress of a saved session, or that of a deck which is opened for the first time. */
export const resumed = (session: QuizSession | null, questions: Question[]): QuizProgress => ({
  index: session ? placeIn(questions, session) : 0,
  selected: session?.selected ?? {},
  statusMap: session?.statusMap ?? {},
  firstTries: session?.firstTries ?? {},
  isReview: false,
  restarts: 0,
  ...freshQuestion,
});

export const restarted = ({ restarts }: QuizProgress): QuizProgress => ({
  ...resumed(null, []),
  restarts: restarts + 1,
});

export const moved = (progress: QuizProgress, index: number): QuizProgress =>
  index === progress.index ? progress : { ...progress, index, ...freshQuestion };

/** The question to which a step leads: 1 is the next, -1 the previous one. Undefined at the end. */
export function neighbour(
  { index, isReview, firstTries }: QuizProgress,
  by: 1 | -1,
  questions: Question[],
): number | undefined {
  const isOnTheWay = (question: Question) => !isReview || firstTries[question._id] === 'wrong';
  const found =
    by === 1
      ? questions.findIndex((question, at) => at > index && isOnTheWay(question))
      : questions.findLastIndex((question, at) => at < index && isOnTheWay(question));
  return found < 0 ? undefined : found;
}

export function picked(
  progress: QuizProgress,
  questionId: string,
  option: number,
  isCorrect: boolean,
): QuizProgress {
  const status = isCorrect ? 'correct' : 'wrong';
  return {
    ...progress,
    selected: { ...progress.selected, [questionId]: option },
    statusMap: { ...progress.statusMap, [questionId]: status },
    firstTries: { [questionId]: status, ...progress.firstTries },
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
  const status = isCorrect ? 'correct' : 'wrong';
  return {
    ...progress,
    selected: { [questionId]: option, ...progress.selected },
    statusMap: { [questionId]: status, ...progress.statusMap },
    firstTries: { [questionId]: status, ...progress.firstTries },
  };
}
