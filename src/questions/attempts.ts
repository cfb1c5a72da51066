import { getAnswerIndex } from '../api/questionReaders';
import type { Question, QuizMeta } from '../api/shapes/questions';
import type { Attempt, BookmarkOp } from '../api/shapes/quiz';

/** Longer times are cut to this: the phone lay on the table. */
export const MAX_ANSWER_MS = 600_000;

/** The syllabus fields of an attempt or a bookmark. An empty one is filled from its neighbour. */
const placeOf = (meta: QuizMeta) => ({
  collectionName: meta.collectionName || meta.mainTopic,
  mainTopic: meta.mainTopic || meta.collectionName,
  topic: meta.topic,
  subTopic: meta.subTopic || meta.topic,
  subTopicId: meta.subTopicId,
  type: meta.type || ('subject' as const),
});

type Given = Pick<Attempt, 'userId' | 'selectedAnswer' | 'isCorrect' | 'timeSpentMs' | 'source'> &
  Partial<Attempt>;

/** One answer as the service takes it; `given` may replace any field. */
export function createAttempt(question: Question, meta: QuizMeta, given: Given): Attempt {
  return {
    ...placeOf(meta),
    questionId: question._id,
    isSolved: true,
    exam: question.exam || question._exam || '',
    isPyq: Boolean(question._pyq),
    difficulty: question.difficulty || '',
    questionFormat: question.type || '',
    correctAnswer: getAnswerIndex(question),
    isTimedOut: false,
    ...given,
  };
}

export const createBookmarkOp = (
  question: Question,
  meta: QuizMeta,
  userId: string,
): BookmarkOp => ({
  ...placeOf(meta),
  userId,
  questionId: question._id,
  itemType: 'mcq',
  exam: question.exam || '',
  isPyq: Boolean(question._pyq),
});
