import type { FlashCard, Question } from '../../api/shapes/questions';
import { joined, listOf, recordsOf } from '../../core/fields';
import { pluralize } from '../../core/pluralize';
import { withLineBreaks } from '../../questions/question';
import { languageTag, normalizeLanguageKey } from '../../share/language';
import type { NarrationPayload } from './audioSlice';
import { chunkText } from './speechText';

/** A highlight with its note, or the bookmark of a question or of a flash card. */
export interface ListItem {
  text?: string;
  note?: string;
  question?: Question | FlashCard;
}

const lists = {
  'study-notes': { title: 'Study Notes', noun: 'note', route: 'StudyNotes', read: readNote },
  'question-history': {
    title: 'Question History',
    noun: 'question',
    route: 'QuestionHistory',
    read: readQuestion,
  },
  'flash-notes': { title: 'Flash Notes', noun: 'flashcard', route: 'FlashNotes', read: readCard },
} as const;

export type ListMode = keyof typeof lists;

const line = (value: unknown) => withLineBreaks(value).trim();

/** The label, which can be empty, is read before the text. */
type Line = [label: string, text: string];

function readNote({ text, note }: ListItem): Line[] {
  return [['', joined([line(text), line(note)], ' ')]];
}

function readQuestion(item: ListItem): Line[] {
  const question = item.question as Question | undefined;
  if (!question) return [];
  const options = listOf(question.options);
  const { answerIndex } = question;
  // An index one past the end means the last option.
  const at = answerIndex === options.length ? answerIndex - 1 : answerIndex;
  const answer = typeof at === 'number' ? line(options[at]) : '';
  return [
    ['Question. ', line(question.question) || 'Untitled question'],
    ['Answer. ', answer || 'Answer not available'],
    ['Explanation. ', line(question.explanation)],
  ];
}

function readCard(item: ListItem): Line[] {
  const card = item.question as FlashCard | undefined;
  return [
    ['Concept. ', line(card?.concept)],
    ['Answer. ', line(card?.detail) || line(card?.answer)],
  ];
}

/** The narration of a whole list; null when there is nothing to read. */
export function listNarration(
  mode: ListMode,
  items: ListItem[],
  language: string,
): NarrationPayload | null {
  const { title, noun, route, read } = lists[mode];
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
  return {
    content: chunks.join(' '),
    chunks,
    languages: spoken.map(({ tag }) => tag),
    meta: { title, subTitle: pluralize(items.length, noun), sourceRoute: route, language },
  };
}
