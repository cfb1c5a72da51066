import type { Question, QuizMeta } from '../api/shapes/questions';
import { displayText } from '../core/displayText';
import { joined, recordsOf, textOf } from '../core/fields';

/** The id of a subtopic on the service. Decks of several subtopics have a label instead. */
export const OBJECT_ID_RE = /^[0-9a-f]{24}$/i;

type MaybeQuestion = Question | null | undefined;

const firstFilled = (...values: unknown[]) => textOf(values.find(Boolean));

/** The question's place in the syllabus: its own, which those of mixed decks have, or else the deck's. */
export function resolveMeta(question: MaybeQuestion, deck: QuizMeta): QuizMeta {
  if (!question?._subTopicId) return deck;
  const { _mainTopic, _topic, _subTopic, _subTopicId, _collectionName, _type } = question;
  return {
    mainTopic: firstFilled(_mainTopic, _collectionName, deck.mainTopic),
    topic: firstFilled(_topic, deck.topic),
    subTopic: firstFilled(_subTopic, _topic, deck.subTopic),
    subTopicId: textOf(_subTopicId),
    collectionName: firstFilled(_collectionName, _mainTopic, deck.collectionName),
    type: _type || deck.type || 'subject',
  };
}

/** Adds its place in the syllabus to a question of a mixed deck: its answer then counts there. */
export const questionWithPlace = (
  question: Question,
  { mainTopic, topic, subTopic, subTopicId, collectionName, type }: QuizMeta,
): Question => ({
  ...question,
  _mainTopic: mainTopic,
  _topic: topic,
  _subTopic: subTopic,
  _subTopicId: subTopicId,
  _collectionName: collectionName || mainTopic,
  _type: type || 'subject',
});

/** The place that all questions of a deck share; its parts are empty or missing from where they differ. */
export function sharedPlace(places: (Partial<QuizMeta> | undefined)[]): Partial<QuizMeta> {
  const first = { ...places[0] };
  const isShared = (part: 'mainTopic' | 'topic' | 'subTopic') =>
    places.every((place) => place?.[part] === first[part]);
  if (!isShared('mainTopic')) return {};
  if (!isShared('topic')) return { ...first, topic: '', subTopic: '' };
  return isShared('subTopic') ? first : { ...first, subTopic: '' };
}

/** Drops duplicates, and questions without an id: no answer to those could be saved. */
export function distinctQuestions<Item extends Question>(questions: Item[]): Item[] {
  const byId = new Map<string, Item>();
  for (const question of recordsOf(questions)) {
    if (question._id && !byId.has(question._id)) byId.set(question._id, question);
  }
  return [...byId.values()];
}

/** The place of a deck that was loaded as one subtopic. */
export function metaFromPayload(
  payload: Partial<QuizMeta> | null | undefined,
  { collectionName, title, subTopicId }: Record<'collectionName' | 'title' | 'subTopicId', unknown>,
): QuizMeta {
  const mainTopic = firstFilled(payload?.mainTopic, collectionName);
  return {
    mainTopic,
    topic: firstFilled(payload?.topic),
    subTopic: firstFilled(payload?.subTopic, title),
    subTopicId: firstFilled(subTopicId),
    collectionName: mainTopic,
    type: payload?.type || 'subject',
  };
}

/** The past paper that a question was asked in; empty when it comes from none. */
export const pastPaper = (question: MaybeQuestion): string =>
  question?._pyq
    ? displayText(joined([question._pyq.exam, question._pyq.year], ' ')) || 'Previous year'
    : '';

/** How a question's format and difficulty are shown. */
export const asLabel = (value: unknown): string => textOf(value).replaceAll('_', ' ').toUpperCase();

/** A, B, C and on. */
export const optionLetter = (index: number): string => String.fromCharCode(65 + index);
