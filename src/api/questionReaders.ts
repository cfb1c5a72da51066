import { displayText } from '../core/displayText';
import { figureOf, listOf, textOf, trimmedText } from '../core/fields';
import type { Question } from './shapes/questions';

// Papers name their options and the right one in several forms: these readers know them all.

type MaybeQuestion = Partial<Question> | null | undefined;

/** "<br>" is itself an option, in a question about web pages. */
const optionText = (written: unknown) => displayText(written) || textOf(written).trim();

/** The options, ready to be shown. */
export function getOptions(question: MaybeQuestion): string[] {
  const options = listOf(question?.options).map(optionText);
  if (options.length) return options;
  return [question?.option1, question?.option2, question?.option3, question?.option4]
    .map(optionText)
    .filter(Boolean);
}

/** Typists differ in their blanks, some of them unseen, and write some letters as one character or two. */
const comparable = (text: string) =>
  text
    .normalize('NFC')
    .replace(/[\u200b-\u200d]/g, '')
    .replace(/\s+/g, ' ');

/** The index of the right option; -1 when it isn't known. */
export function getAnswerIndex(question: MaybeQuestion): number {
  const { answerIndex, answer, correctAnswer } = question ?? {};
  const options = getOptions(question).map(comparable);
  const index = figureOf(answerIndex);
  if (index in options) return index;
  const counted = figureOf(answer) - 1;
  if (typeof answer === 'number' && counted in options) return counted;

  const names = [correctAnswer, answer].map(optionText).filter(Boolean);
  const named = names.map((name) => options.indexOf(comparable(name)));
  // Of 2, 4, 6 and 8, the text "4" is the second: only what names no option counts them.
  return [...named, counted].find((at) => at in options) ?? -1;
}

/** The right option, or else the text that is given as the answer, ready to be shown. */
export function getCorrectAnswerText(question: MaybeQuestion): string {
  const option = getOptions(question)[getAnswerIndex(question)];
  return option ?? displayText([question?.answer, question?.correctAnswer].find(trimmedText));
}
