import type { Question } from '../../../api/shapes/questions';
import { listOf, recordsOf, textOf } from '../../../core/fields';
import { withLineBreaks } from '../../../questions/question';
import { languageTag, type LanguageKey, type TextLanguage } from '../../../share/language';
import type { LastAttempt } from './lastAttempt';

/** How many questions are read out at most. */
export const AUDIO_SESSION_LIMIT = 15;

const OUTRO_LINE = "That's the end of today's revision. Well done.";

interface DueItem {
  question: Question;
  lastAttempt?: LastAttempt | null;
}

interface RevisionScript {
  chunks: string[];
  /** The question that each chunk belongs to, from 0; -1 for the opening and the closing line. */
  chunkToItemIndex: number[];
  /** In which each chunk is spoken. */
  languages: TextLanguage[];
  itemCount: number;
}

const inOneLine = (text: unknown) => withLineBreaks(text).replace(/\s+/g, ' ').trim();

/** Empty when there is none. One past the end stands for the last option. */
function optionTextAt({ options }: Question, index: unknown): string {
  const texts = listOf(options);
  // Nothing picked is not the first option.
  const at = Number(textOf(index).trim() || NaN);
  return inOneLine(texts[at === texts.length ? at - 1 : at]);
}

const buildIntroLine = (count: number) =>
  `Today's revision. ${count === 1 ? 'One question' : `${count} questions`} you have got wrong before.`;

/** None for a question that can't be read out with its answer. */
function buildItemLines({ question, lastAttempt }: DueItem, position: number, total: number) {
  const stem = inOneLine(question.question);
  const correct = optionTextAt(question, question.answerIndex);
  if (!stem || !correct) return [];
  const picked = optionTextAt(question, lastAttempt?.selectedAnswer);
  const explanation = inOneLine(question.explanation);
  const wrong = picked && picked !== correct ? `You answered: ${picked}.` : '';
  return [
    `Question ${position} of ${total}.`,
    stem,
    lastAttempt?.isTimedOut ? 'Last time, you ran out of time on this one.' : wrong,
    `The correct answer is: ${correct}.`,
    explanation && `Why. ${explanation}`,
  ].filter(Boolean);
}

/** What is said to somebody who revises by listening. `chunker` cuts a line as the voice needs it. */
export function buildRevisionAudio(
  items: DueItem[] | undefined,
  chunker: (line: string) => string[],
  { limit = AUDIO_SESSION_LIMIT, exam = 'default' as LanguageKey } = {},
): RevisionScript {
  const readable = recordsOf(items)
    .filter((item) => buildItemLines(item, 1, 1).length > 0)
    .slice(0, limit);
  const itemCount = readable.length;
  if (!itemCount) return { chunks: [], chunkToItemIndex: [], languages: [], itemCount };

  // The words around a question are always English: its own tell the voice.
  const languages = readable.map(({ question }) =>
    languageTag(`${question.question} ${textOf(question.explanation)}`, exam),
  );
  const spoken = [
    { item: -1, lines: [buildIntroLine(itemCount)] },
    ...readable.map((each, item) => ({ item, lines: buildItemLines(each, item + 1, itemCount) })),
    { item: -1, lines: [OUTRO_LINE] },
  ].flatMap(({ item, lines }) =>
    lines.flatMap((line) => chunker(line)).map((chunk) => ({ item, chunk })),
  );
  return {
    chunks: spoken.map(({ chunk }) => chunk),
    chunkToItemIndex: spoken.map(({ item }) => item),
    // At -1 stands the last question's: no voice has to be there for the opening and the end alone.
    languages: spoken.map(({ item }) => languages.at(item)!),
    itemCount,
  };
}
