import { getOptions } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { optionLetter } from '../../../questions/question';

/** A question with its options, as one text. */
export const wholeQuestion = (question: Question): string =>
  [
    displayText(question.question),
    ...getOptions(question).map((text, option) => `${optionLetter(option)}. ${text}`),
  ].join('\n');
