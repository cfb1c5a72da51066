import { getCorrectAnswerText, getExplanation } from '../../api/questionReaders';
import type { FlashCard, Question } from '../../api/shapes/questions';
import { displayText } from '../../core/displayText';
import { joined, recordsOf } from '../../core/fields';
import { pluralize } from '../../core/pluralize';
import { answerOf } from '../../questions/flashCards';
import { languageTag, normalizeLanguageKey } from '../../share/language';
import { tools } from '../../ui/tools';
import type { NarrationPayload } from './audioSlice';
import { chunkText } from './speechText';

/** A highlight with its note, or the bookmark of a question or of a flash card. */
export interface ListItem {
  text?: string;
  note?: string;
  question?: Question | FlashCard;
}

/** By the tool whose screen shows the list. */
const lists = {
  'study-notes': { noun: 'note', read: readNote },
  'question-history': { noun: 'question', read: readQuestion },
  'flash-notes': { noun: 'flashcard', read: readCard },
};

export type ListMode = keyof typeof lists;

/** The label, which can be empty, is read before the text. */
type Line = [label: string, text: string];

function readNote({ text, note }: ListItem): Line[] {
  return [['', joined([displayText(text), displayText(note)], ' ')]];
}

function readQuestion(item: ListItem): Line[] {
  const question = item.question as Question | undefined;
  if (!question) return [];
  return [
    ['Question. ', displayText(question.question) || 'Untitled question'],
    ['Answer. ', getCorrectAnswerText(question) || 'Answer not available'],
    ['Explanation. ', getExplanation(question)],
  ];
}

function readCard(item: ListItem): Line[] {
  const card = { ...(item.question as FlashCard | undefined) };
  return [
    ['Concept. ', displayText(card.concept)],
    ['Answer. ', answerOf(card)],
  ];
}

/** The narration of a list, or of the part that is loaded; null when there is nothing to read. */
export function listNarration(
  mode: ListMode,
  items: ListItem[],
  language: string,
  isWhole = true,
): NarrationPayload | null {
  const { noun, read } = lists[mode];
  const { label: title, opens } = tools[mode];
  const exam = normalizeLanguageKey(language);
  const spoken = recordsOf(items).flatMap((item) => {
    const lines = read(item).filter(([, text]) => text);
    // Items differ in language. The labels don't count: they are always English.
    const tag = languageTag(lines.map(([, text]) => text).join(' '), exam);
    return lines
      .flatMap(([label, text]) => chunkText(label + text))
      .map((chunk) => ({ chunk, tag }));
  });
  if (!spoken.length) return null;
  const chunks = spoken.map(({ chunk }) => chunk);
  const count = pluralize(items.length, noun);
  return {
    content: chunks.join(' '),
    chunks,
    languages: spoken.map(({ tag }) => tag),
    meta: { title, subTitle: isWhole ? count : `first ${count}`, sourceRoute: opens[0], language },
  };
}
