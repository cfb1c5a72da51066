import type { QuizMeta } from '../api/shapes/questions';
import type { Attempt, QuestionFilter } from '../api/shapes/quiz';
import { trimmedText } from '../core/fields';
import { OBJECT_ID_RE } from './question';

/** Why a deck was opened; without any of these, for plain practice. */
export interface DeckOrigin {
  /** The window of the daily quiz. */
  dailyPeriodIndex?: number;
  /** The subject as the user selected it: the service may return the set under another name, or without one. */
  dailySubject?: string;
  dailyFilterCollectionName?: string;
  mistakeSession?: boolean;
  /** Which questions of a subtopic the deck holds. */
  filter?: QuestionFilter;
  pyqOnly?: boolean;
  /** The deck's place in the syllabus. A mixed deck has a label instead of a subtopic's id. */
  meta?: QuizMeta;
}

/** Names the part of a subtopic that a deck holds; empty for the whole. */
export const partOf = ({ filter = 'all', pyqOnly }: DeckOrigin): string =>
  pyqOnly ? 'pyq' : filter === 'all' ? '' : filter;

/** Tells apart the saved sessions of decks that begin with the same question. */
export function sessionPrefix({
  dailyPeriodIndex,
  dailyFilterCollectionName,
  dailySubject = dailyFilterCollectionName,
  mistakeSession,
  meta,
  ...part
}: DeckOrigin): string {
  if (dailyPeriodIndex !== undefined) {
    return `daily-${dailyPeriodIndex} ${trimmedText(dailySubject)}`.trimEnd();
  }
  if (mistakeSession) return 'mistakes';
  // A part of a subtopic or a mixed deck can begin with the same question as the whole subtopic: without a
  // prefix, each would overwrite the other's saved session.
  const isMixed = meta && !OBJECT_ID_RE.test(meta.subTopicId);
  return partOf(part) || (isMixed ? meta.subTopicId || 'mixed' : '');
}

/** The fields of an attempt that say where it was made. */
export const attemptSource = ({ dailyPeriodIndex, dailyFilterCollectionName }: DeckOrigin) =>
  (dailyPeriodIndex === undefined
    ? { source: 'practice' }
    : {
        source: 'daily',
        dailyQuizPeriodIndex: dailyPeriodIndex,
        dailyQuizFilterCollectionName: trimmedText(dailyFilterCollectionName),
      }) satisfies Partial<Attempt>;
