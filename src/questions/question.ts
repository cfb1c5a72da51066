import type { Question, QuizMeta } from '../api/shapes/questions';
import { joined, listOf, recordsOf, textOf, trimmedText } from '../core/fields';

/** Tells a record of the service from the labels that decks of several subtopics carry. */
export const OBJECT_ID_RE = /^[0-9a-f]{24}$/i;

type Asked = Question | null | undefined;

export function getOptions(question: Asked): string[] {
  const options = listOf(question?.options).map(textOf);
  if (options.length) return options;
  return [question?.option1, question?.option2, question?.option3, question?.option4]
    .map(textOf)
    .filter(Boolean);
}

/** The position of the right option as the question states it; -1 when it can't be found. */
export function getAnswerIndex(question: Asked): number {
  if (!question) return -1;
  const { answerIndex, answer, correctAnswer } = question;
  if (typeof answerIndex === 'number') return answerIndex;
  if (typeof answer === 'number') return answer >= 1 && answer <= 4 ? answer - 1 : answer;
  const target = correctAnswer || answer;
  return typeof target === 'string' && target ? getOptions(question).indexOf(target) : -1;
}

/** The position of the right option as the drill judges it; -1 when it can't be told. */
export function drillAnswerIndex(question: Question): number {
  const written = trimmedText(question.answerIndex);
  const index = written ? Number(written) : NaN;
  return Number.isNaN(index) ? getAnswerIndex(question) : index;
}

export function getCorrectAnswerText(question: Asked): string {
  const option = getOptions(question)[getAnswerIndex(question)];
  const named = [question?.answer, question?.correctAnswer].find(trimmedText);
  return option ?? textOf(named);
}

const first = (...values: unknown[]) => textOf(values.find(Boolean));

/** Where a question belongs: questions of mixed decks name their own place. */
export function resolveMeta(question: Asked, deck: QuizMeta): QuizMeta {
  if (!question?._subTopicId) return deck;
  const { _mainTopic, _topic, _subTopic, _subTopicId, _collectionName, _type } = question;
  return {
    mainTopic: first(_mainTopic, _collectionName, deck.mainTopic),
    topic: first(_topic, deck.topic),
    subTopic: first(_subTopic, _topic, deck.subTopic),
    subTopicId: textOf(_subTopicId),
    collectionName: first(_collectionName, _mainTopic, deck.collectionName),
    type: _type || deck.type || 'subject',
  };
}

/** A question of a mixed deck: its answer then counts where it belongs. */
export const placedQuestion = (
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

/** Each question once, where it comes first; without an id no answer to it could be saved. */
export function eachOnce<Asked extends Question>(questions: Asked[]): Asked[] {
  const byId = new Map<string, Asked>();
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
  const mainTopic = first(payload?.mainTopic, collectionName);
  return {
    mainTopic,
    topic: first(payload?.topic),
    subTopic: first(payload?.subTopic, title),
    subTopicId: first(subTopicId),
    collectionName: mainTopic,
    type: payload?.type || 'subject',
  };
}

/** Some content spells its line breaks as a backslash and an "n". */
export const withLineBreaks = (text: unknown): string => textOf(text).replaceAll('\\n', '\n');

/** The past paper that a question was asked in; empty when it comes from none. */
export const pastPaper = (question: Asked): string =>
  question?._pyq ? joined([question._pyq.exam, question._pyq.year], ' ') || 'Previous year' : '';

/** How a question's format and difficulty are shown. */
export const asLabel = (value: unknown): string => textOf(value).replaceAll('_', ' ').toUpperCase();

/** A, B, C and on. */
export const optionLetter = (index: number): string => String.fromCharCode(65 + index);
