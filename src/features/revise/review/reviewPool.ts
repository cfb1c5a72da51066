import type { SerializedError } from '@reduxjs/toolkit';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import type { DialogOptions } from '../../../core/dialog';
import { recordsOf, textOf } from '../../../core/fields';
import type { ApiError } from '../../../core/requests/types';
import type { MistakesVerdicts } from '../../../questions/mistakeVerdicts';
import { questionWithPlace, sharedPlace } from '../../../questions/question';
import type { ReviewWords } from './reviewWords';

/** A question to repeat, and its place in the syllabus. */
export interface ReviewItem {
  question: Question;
  meta: QuizMeta;
}

export interface Pool<Item> {
  /** The loaded questions, enough for one session. */
  items: Item[];
  /** How many are due in total. */
  total: number;
  /** Questions that neither `items` nor `total` include, since their answers aren't saved yet. */
  leftOut?: string[];
}

export interface ChapterName {
  key: string;
  mainTopic: string;
  topic: string;
}

interface Chapter<Item> extends ChapterName {
  items: Item[];
}

/** A query's fields that tell whether its list may be shown after a failure. */
export interface LoadedList {
  /** Absent while the screen still shows the list of another window of days. */
  currentData?: unknown;
  error?: ApiError | SerializedError;
}

/** The failure to show: none if only a refresh has failed and there still are `rows` to show. */
export const failureOf = ({ currentData, error }: LoadedList, rows: unknown[] = []) =>
  currentData && rows.length ? undefined : error;

/** Leaves out questions that were answered today: the service's list can be older than the answers. */
export function poolOf<Item extends ReviewItem>(
  items: Item[] | undefined,
  total = 0,
  answered: MistakesVerdicts = {},
): Pool<Item> {
  const usable = recordsOf(items).filter(({ question }) => question._id);
  const left = usable.filter(({ question }) => !(question._id in answered));
  return { items: left, total: Math.max(0, total - (usable.length - left.length)) };
}

/** Like `poolOf`, for a `total` in which the service still counts questions that were answered correctly today. */
export function poolWithoutKnown<Item extends ReviewItem>(
  { items, total, leftOut = [] }: Pool<Item>,
  answered: MistakesVerdicts,
): Pool<Item> {
  const left = poolOf(items, total, answered);
  const subtracted = new Set([...leftOut, ...items.map(({ question }) => question._id)]);
  const known = Object.keys(answered).filter((id) => answered[id] && !subtracted.has(id));
  return { items: left.items, total: Math.max(left.items.length, left.total - known.length) };
}

/** Groups questions by chapter, in the order of their first questions. */
export function chaptersOf<Item extends ReviewItem>(items: Item[]): Chapter<Item>[] {
  const chapters = new Map<string, Chapter<Item>>();
  for (const item of items) {
    const mainTopic = textOf(item.meta.mainTopic);
    const topic = textOf(item.meta.topic);
    const key = `${mainTopic || 'Other'} · ${topic}`;
    const chapter = chapters.get(key);
    if (chapter) chapter.items.push(item);
    else chapters.set(key, { key, mainTopic, topic, items: [item] });
  }
  return [...chapters.values()];
}

/**
 * The deck for the practice runner. Each question has its own place, or all answers would count for the first
 * one's.
 */
export function reviewDeck(items: ReviewItem[], { deck, deckId, deckTopic }: ReviewWords) {
  const place = sharedPlace(items.map(({ meta }) => meta));
  return {
    questions: items.map(({ question, meta }) => questionWithPlace(question, meta)),
    title: deck,
    mistakeSession: true,
    meta: {
      mainTopic: place.mainTopic || deck,
      topic: place.topic || deckTopic,
      subTopic: deck,
      subTopicId: deckId,
      collectionName: place.collectionName || place.mainTopic || '',
      type: place.type || 'subject',
    } satisfies QuizMeta,
  };
}

/** The dialog after a session: its results, and what is left if that is known. Null if it would be empty. */
export function sessionSummary(
  lines: string[],
  pool: Pool<unknown> | undefined,
  words: ReviewWords,
  onContinue: () => void,
): DialogOptions | null {
  const results = lines.join('\n');
  const titleOr = (other: string) => (results ? words.results : other);
  const message = (left: string) => (results ? `${results}\n\n${left}` : left);
  const notice = { singleAction: true, confirmLabel: 'OK' };

  if (pool?.total === 0) {
    return {
      ...notice,
      variant: 'success',
      title: titleOr(words.allDone),
      message: message(words.noneLeft),
    };
  }
  if (pool?.items.length) {
    return {
      variant: 'info',
      title: titleOr('Keep going?'),
      message: message(words.someLeft(pool.total)),
      confirmLabel: 'Continue',
      cancelLabel: 'Later',
      onConfirm: onContinue,
    };
  }
  return results ? { ...notice, variant: 'info', title: words.results, message: results } : null;
}
