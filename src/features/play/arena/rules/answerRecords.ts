import type { ArenaSession } from '../../../../api/shapes/arena';
import type { Question, QuizMeta } from '../../../../api/shapes/questions';
import type { Attempt } from '../../../../api/shapes/quiz';
import { textOf } from '../../../../core/fields';
import { createAttempt } from '../../../../questions/attempts';
import { resolveMeta } from '../../../../questions/question';

// One answer of a run or a game, as the service takes it.

export interface PlayAnswer {
  question: Question;
  /** The position of an option; null when the time ran out, and where no option is picked. */
  choiceIndex: number | null;
  correct: boolean;
  timedOut: boolean;
  elapsedMs: number;
}

const NOWHERE: QuizMeta = {
  mainTopic: '',
  topic: '',
  subTopic: '',
  subTopicId: '',
  collectionName: '',
  type: 'subject',
};

/** For the revision schedule; null for a guest, and for a question that has no place in the syllabus. */
export function questionAttempt(
  { question, choiceIndex, correct, timedOut, elapsedMs }: PlayAnswer,
  userId: string,
  origin: Pick<Attempt, 'source' | 'sourceId'>,
): Attempt | null {
  const meta = resolveMeta(question, NOWHERE);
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

/** For the record of the whole play. */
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
