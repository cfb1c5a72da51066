import { displayText } from '../core/displayText';
import { figureOf, listOf, textOf, trimmedText } from '../core/fields';
import { withPlainSigns } from '../core/withPlainSigns';
import type { Question } from './shapes/questions';

// Papers name their options and the right one in several forms: these readers know them all.

type MaybeQuestion = Partial<Question> | null | undefined;

function optionTexts(written: unknown[]): string[] {
  const shown = written.map(displayText);
  // In a question about web pages, "<br>" is itself an option.
  const areTags = shown.some((text) => /^<[a-z]/i.test(text));
  return shown.map((text, at) => text || (areTags ? textOf(written[at]).trim() : ''));
}

/** All options, as they came. The answer's number counts the empty ones of a list, too. */
function writtenOptions(question: MaybeQuestion): unknown[] {
  const { options, option1, option2, option3, option4 } = question ?? {};
  if (listOf(options).length) return listOf(options);
  const older = [option1, option2, option3, option4];
  const texts = optionTexts(older);
  return older.filter((_, at) => texts[at]);
}

/** The options to choose from. Some papers leave the last ones empty. */
export function getOptions(question: MaybeQuestion): string[] {
  const options = optionTexts(writtenOptions(question));
  const answer = options.at(-1) === '' ? getAnswerIndex(question) : -1;
  while (options.at(-1) === '' && options.length > answer + 1) options.pop();
  return options;
}

/** Typists differ in their blanks, some of them unseen, and write some letters as one character or two. */
function comparable(written: unknown): string {
  const text = textOf(written);
  // Pictures are shown alike, so their tags are compared.
  return (displayText(text.replace(/<(?=img\b)/gi, '&lt;')) || text)
    .normalize('NFC')
    .replace(/[\u200b-\u200d]/g, '')
    .replace(/\s+/g, ' ');
}

/** "2 only।" and "2 only ." are "2 only", but a full stop by itself is an option about punctuation. */
const withoutFullStop = (text: string) => text.replace(/(?<=[^\s.।])[\s.।]+$/, '');

/** The index of the option that a text names. If only the way of typing differs, no second option may read the same. */
function namedOption(options: string[], name: string): number {
  if (options.includes(name)) return options.indexOf(name);
  let texts = [name, ...options];
  for (const simplify of [withPlainSigns, withoutFullStop]) {
    texts = texts.map(simplify);
    const at = texts.indexOf(texts[0]!, 1);
    if (at > 0 && at === texts.lastIndexOf(texts[0]!)) return at - 1;
  }
  return -1;
}

/** The index of the right option; -1 when it isn't known. */
export function getAnswerIndex(question: MaybeQuestion): number {
  const { answerIndex, answer, correctAnswer } = question ?? {};
  const options = writtenOptions(question);
  const index = figureOf(answerIndex);
  if (index in options) return index;
  // Answers count from 1, but 0 is the first option, too.
  const number = figureOf(answer);
  const counted = number && number - 1;
  if (typeof answer === 'number' && counted in options) return counted;

  const texts = options.map(comparable);
  const named = [correctAnswer, answer].map((name) => namedOption(texts, comparable(name)));
  // Of 2, 4, 6 and 8, the text "4" is the second: only what names no option counts them.
  return named.find((at) => texts[at]) ?? (counted in options ? counted : -1);
}

/** The right option, or else the text that is given as the answer, ready to be shown. */
export function getCorrectAnswerText(question: MaybeQuestion): string {
  const option = getOptions(question)[getAnswerIndex(question)];
  return option ?? displayText([question?.answer, question?.correctAnswer].find(trimmedText));
}

/** Ready to be shown; empty if there is none. */
export const getExplanation = (question: MaybeQuestion) => displayText(question?.explanation);
