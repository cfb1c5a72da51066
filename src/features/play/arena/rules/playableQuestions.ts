import type { Question } from '../../../../api/shapes/questions';
import {
  drillAnswerIndex,
  distinctQuestions,
  getOptions,
  withLineBreaks,
} from '../../../../questions/question';

/**
 * The questions that can be played, without duplicates: those with a text, options, and a right one among them.
 * Count a run's questions only after this filter.
 */
export const playableQuestions = (questions: Question[] = []): Question[] =>
  distinctQuestions(questions).flatMap((question) => {
    const text = withLineBreaks(question.question).trim();
    const options = getOptions(question).map(withLineBreaks);
    const answerIndex = drillAnswerIndex(question);
    if (!text || options.length < 2 || !options[answerIndex]?.trim()) return [];
    return {
      ...question,
      question: text,
      options,
      answerIndex,
      explanation: withLineBreaks(question.explanation),
    };
  });
