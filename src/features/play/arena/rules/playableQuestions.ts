import { getAnswerIndex, getExplanation, getOptions } from '../../../../api/questionReaders';
import type { Question } from '../../../../api/shapes/questions';
import { displayText } from '../../../../core/displayText';
import { distinctQuestions } from '../../../../questions/question';

/**
 * The questions that can be played, without duplicates: those with a text, options, and a right one among them.
 * Count a run's questions only after this filter.
 */
export const playableQuestions = (questions: Question[] = []): Question[] =>
  distinctQuestions(questions).flatMap((question) => {
    const text = displayText(question.question);
    const options = getOptions(question);
    const answerIndex = getAnswerIndex(question);
    if (!text || options.length < 2 || !options[answerIndex]) return [];
    return {
      ...question,
      question: text,
      options,
      answerIndex,
      explanation: getExplanation(question),
    };
  });
