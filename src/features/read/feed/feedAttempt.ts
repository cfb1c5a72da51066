import { getAnswerIndex } from '../../../api/questionReaders';
import type { Attempt } from '../../../api/shapes/quiz';
import type { DealtCard } from './dealtCard';

type QuestionCard = Extract<DealtCard, { type: 'mcq' }>;

type Given = Pick<Attempt, 'userId' | 'selectedAnswer' | 'isCorrect' | 'timeSpentMs'>;

/** The attempt to be sent for an answered question of the Feed. */
export function feedAttempt(card: QuestionCard, given: Given): Attempt {
  const { questionId, format, exam, pyq } = card.payload;
  return {
    questionId,
    collectionName: card.collectionName,
    subTopicId: card.subTopicId,
    mainTopic: card.mainTopic,
    topic: card.topic,
    subTopic: card.subTopic,
    type: card.contentType,
    isSolved: true,
    isGuess: false,
    correctAnswer: getAnswerIndex(card.payload),
    difficulty: card.difficulty,
    questionFormat: format,
    exam,
    isPyq: Boolean(pyq),
    source: 'feed',
    ...given,
  };
}
