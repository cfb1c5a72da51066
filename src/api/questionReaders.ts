import { displayText } from '../core/displayText';
import { figureOf, listOf, textOf, trimmedText } from '../core/fields';
import type { Question } from './shapes/questions';

// Papers name their options and the right one in several forms: these readers know them all.

type MaybeQuestion = Partial<Question> | null | undefined;

/** All options, ready to be shown. The answer's number counts the empty ones, too. */
function listedOptions(question: MaybeQuestion): string[] {
  const { options, option1, option2, option3, option4 } = question ?? {};
  const isList = listOf(options).length > 0;
  const written: unknown[] = isList ? listOf(options) : [option1, option2, option3, option4];
  const shown = written.map(displayText);
  // In a question about web pages, "<br>" is itself an option.
  const areTags = shown.some((text) => /^<[a-z]/i.test(text));
  const texts = shown.map((text, at) => text || (areTags ? textOf(written[at]).trim() : ''));
  return isList ? texts : texts.filter(Boolean);
}

/** The options to choose from. Some papers leave the last ones empty. */
export function getOptions(question: MaybeQuestion): string[] {
  const options = listedOptions(question);
  const answer = options.at(-1) === '' ? getAnswerIndex(question) : -1;
  while (options.at(-1) === '' && options.length > answer + 1) options.pop();
  return options;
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
  const options = listedOptions(question).map(comparable);
  const index = figureOf(answerIndex);
  if (index in options) return index;
  // Answers count from 1, but 0 is the first option, too.
  const number = figureOf(answer);
  const counted = number && number - 1;
  if (typeof answer === 'number' && counted in options) return counted;

  const named = [correctAnswer, answer].flatMap((name) => [
    // Two pictures differ only in their tags.
    listOf<unknown>(question?.options).indexOf(name),
    options.indexOf(comparable(displayText(name))),
  ]);
  // Of 2, 4, 6 and 8, the text "4" is the second: only what names no option counts them.
  return named.find((at) => options[at]) ?? (counted in options ? counted : -1);
}

/** The right option, or else the text that is given as the answer, ready to be shown. */
export function getCorrectAnswerText(question: MaybeQuestion): string {
  const option = getOptions(question)[getAnswerIndex(question)];
  return option ?? displayText([question?.answer, question?.correctAnswer].find(trimmedText));
}

/** Ready to be shown; empty if there is none. */
export const getExplanation = (question: MaybeQuestion) => displayText(question?.explanation);
