import { getCorrectAnswerText, getExplanation, getOptions } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { figureOf, recordsOf } from '../../../core/fields';
import { languageTag, type LanguageKey, type TextLanguage } from '../../../share/language';
import type { LastAttempt } from './lastAttempt';

/** The most questions that are read aloud. */
export const AUDIO_SESSION_LIMIT = 15;

const OUTRO_LINE = "That's the end of today's revision. Well done.";

interface DueItem {
  question: Question;
  lastAttempt?: LastAttempt | null;
}

interface RevisionScript {
  chunks: string[];
  /** The index of each chunk's question; -1 for the opening and the closing line. */
  chunkToItemIndex: number[];
  /** The language of each chunk. */
  languages: TextLanguage[];
  itemCount: number;
}

const inOneLine = (text = '') => text.replace(/\s+/g, ' ');

const buildIntroLine = (count: number) =>
  `Today's revision. ${count === 1 ? 'One question' : `${count} questions`} you have got wrong before.`;

/** Empty for a question without a readable text or answer. */
function buildItemLines({ question, lastAttempt }: DueItem, position: number, total: number) {
  const stem = inOneLine(displayText(question.question));
  const correct = inOneLine(getCorrectAnswerText(question));
  if (!stem || !correct) return [];
  const picked = inOneLine(getOptions(question)[figureOf(lastAttempt?.selectedAnswer)]);
  const explanation = inOneLine(getExplanation(question));
  const wrong = picked && picked !== correct ? `You answered: ${picked}.` : '';
  return [
    `Question ${position} of ${total}.`,
    stem,
    lastAttempt?.isTimedOut ? 'Last time, you ran out of time on this one.' : wrong,
    `The correct answer is: ${correct}.`,
    explanation && `Why. ${explanation}`,
  ].filter(Boolean);
}

/** The script for revising by listening. `chunker` splits a line into pieces that the voice can handle. */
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

  // The phrases around a question are always English, so only the question's own text decides the voice.
  const languages = readable.map(({ question }) =>
    languageTag(displayText([question.question, question.explanation]), exam),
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
    // `at(-1)` is the last question's language: opening and end must not need a voice that no question needs.
    languages: spoken.map(({ item }) => languages.at(item)!),
    itemCount,
  };
}
