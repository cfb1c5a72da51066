import type { Question } from '../../../api/shapes/questions';
import { getOptions, optionLetter } from '../../../questions/question';

/** A question with its options, as one text. */
export const wholeQuestion = (question: Question): string =>
  [
    question.question,
    ...getOptions(question).map((text, option) => `${optionLetter(option)}. ${text}`),
  ].join('\n');
