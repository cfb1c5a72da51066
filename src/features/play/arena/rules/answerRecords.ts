import type { ArenaSession } from '../../../../api/shapes/arena';
import type { Question, QuizMeta } from '../../../../api/shapes/questions';
import type { Attempt } from '../../../../api/shapes/quiz';
import { textOf } from '../../../../core/fields';
import { createAttempt } from '../../../../questions/attempts';
import { resolveMeta } from '../../../../questions/question';

// Turns an answer of a run or a game into the records that the service stores.

export interface PlayAnswer {
  question: Question;
  /** The index of the picked option; null after a time-out and in games without options. */
  choiceIndex: number | null;
  correct: boolean;
  timedOut: boolean;
  elapsedMs: number;
}

const EMPTY_META: QuizMeta = {
  mainTopic: '',
  topic: '',
  subTopic: '',
  subTopicId: '',
  collectionName: '',
  type: 'subject',
};

/** The attempt for the revision schedule; null for guests and for questions without a place in the syllabus. */
export function questionAttempt(
  { question, choiceIndex, correct, timedOut, elapsedMs }: PlayAnswer,
  userId: string,
  origin: Pick<Attempt, 'source' | 'sourceId'>,
): Attempt | null {
  const meta = resolveMeta(question, EMPTY_META);
  if (!userId || !meta.subTopicId) return null;
  return createAttempt(question, meta, {
    userId,
    selectedAnswer: choiceIndex,
    isCorrect: correct,
    isTimedOut: timedOut,
    isGuess: false,
    timeSpentMs: elapsedMs,
    ...origin,
  });
}

/** The answer's entry in the record of the whole play. */
export const questionResult = ({
  question,
  choiceIndex,
  correct,
  timedOut,
  elapsedMs,
}: PlayAnswer): ArenaSession['questionResults'][number] => ({
  questionId: question._id,
  selectedAnswer: choiceIndex,
  correctAnswer: Number(question.answerIndex),
  isCorrect: correct,
  isTimedOut: timedOut,
  timeSpent: elapsedMs,
  difficulty: textOf(question.difficulty),
  collectionName: textOf(question._collectionName),
  mainTopic: textOf(question._mainTopic),
  topic: textOf(question._topic),
});
