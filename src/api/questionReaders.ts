import { displayText } from '../core/displayText';
import { figureOf, listOf, trimmedText } from '../core/fields';
import type { Question } from './shapes/questions';

// Papers name their options and the right one in several forms: these readers know them all.

type MaybeQuestion = Partial<Question> | null | undefined;

/** The options, ready to be shown. */
export function getOptions(question: MaybeQuestion): string[] {
  const options = listOf(question?.options).map(displayText);
  if (options.length) return options;
  return [question?.option1, question?.option2, question?.option3, question?.option4]
    .map(displayText)
    .filter(Boolean);
}

/** Typists differ in their blanks, and some letters can be written as one character or two. */
const comparable = (text: string) => text.normalize('NFC').replace(/\s+/g, ' ');

/** The option that a text names, or else counts from 1: of 2, 4, 6 and 8, "4" is the second. */
function optionMeant(text: unknown, options: string[], counts = true): number {
  const name = comparable(displayText(text));
  const at = name ? options.indexOf(name) : -1;
  if (at < 0) return counts ? figureOf(name) - 1 : -1;
  // Of two options that read the same, nobody knows which one is meant.
  return at === options.lastIndexOf(name) ? at : -1;
}

/** The index of the right option; -1 when it isn't known. */
export function getAnswerIndex(question: MaybeQuestion): number {
  const { answerIndex, answer, correctAnswer } = question ?? {};
  const options = getOptions(question);
  const index = figureOf(answerIndex);
  if (index in options) return index;
  if (typeof answer === 'number' && answer - 1 in options) return answer - 1;

  const texts = options.map(comparable);
  const meant = [optionMeant(correctAnswer, texts, false), optionMeant(answer, texts)];
  return meant.find((at) => at in options) ?? -1;
}

/** The right option, or else the text that is given as the answer, ready to be shown. */
export function getCorrectAnswerText(question: MaybeQuestion): string {
  const option = getOptions(question)[getAnswerIndex(question)];
  return option ?? displayText([question?.answer, question?.correctAnswer].find(trimmedText));
}
