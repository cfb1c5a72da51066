import type { FlashCard, Question } from '../../api/shapes/questions';
import { joined, listOf, recordsOf } from '../../core/fields';
import { withLineBreaks } from '../../questions/question';
import type { NarrationPayload } from './audioSlice';
import { chunkText } from './speechText';

/** A highlight with its note, or the bookmark of a question or of a flash card. */
export interface ListItem {
  text?: string;
  note?: string;
  question?: Question | FlashCard;
}

const lists = {
  'study-notes': { title: 'Study Notes', noun: 'notes', route: 'StudyNotes', read: readNote },
  'question-history': {
    title: 'Question History',
    noun: 'questions',
    route: 'QuestionHistory',
    read: readQuestion,
  },
  'flash-notes': { title: 'Flash Notes', noun: 'flashcards', route: 'FlashNotes', read: readCard },
} as const;

export type ListMode = keyof typeof lists;

const line = (value: unknown) => withLineBreaks(value).trim();

function readNote({ text, note }: ListItem) {
  return [joined([line(text), line(note)], ' ')];
}

function readQuestion(item: ListItem) {
  const question = item.question as Question | undefined;
  if (!question) return [];
  const options = listOf(question.options);
  const { answerIndex } = question;
  // One past the end stands for the last option.
  const at = answerIndex === options.length ? answerIndex - 1 : answerIndex;
  const answer = typeof at === 'number' ? line(options[at]) : '';
  const explanation = line(question.explanation);
  return [
    `Question. ${line(question.question) || 'Untitled question'}`,
    `Answer. ${answer || 'Answer not available'}`,
    explanation && `Explanation. ${explanation}`,
  ];
}

function readCard(item: ListItem) {
  const card = item.question as FlashCard | undefined;
  const concept = line(card?.concept);
  const answer = line(card?.detail) || line(card?.answer);
  return [concept && `Concept. ${concept}`, answer && `Answer. ${answer}`];
}

/** Reads a whole list aloud; null when there is nothing to read. */
export function listNarration(
  mode: ListMode,
  items: ListItem[],
  language: string,
): NarrationPayload | null {
  const { title, noun, route, read } = lists[mode];
  const chunks = recordsOf(items)
    .flatMap(read)
    .flatMap((text) => chunkText(text));
  if (!chunks.length) return null;
  return {
    content: chunks.join(' '),
    chunks,
    meta: { title, subTitle: `${items.length} ${noun}`, sourceRoute: route, language },
  };
}
