import type { QuizMeta } from '../api/shapes/questions';
import type { Attempt, QuestionFilter } from '../api/shapes/quiz';
import { trimmedText } from '../core/fields';
import { OBJECT_ID_RE } from './question';

/** What a deck was opened for; plain practice without any of these. */
export interface DeckOrigin {
  /** The window of the daily quiz. */
  dailyPeriodIndex?: number;
  dailyFilterCollectionName?: string;
  mistakeSession?: boolean;
  /** Which questions of a subtopic it holds. */
  filter?: QuestionFilter;
  pyqOnly?: boolean;
  /** Where it was dealt. */
  meta?: QuizMeta;
}

/** Names the part of a subtopic that a deck holds; empty for the whole. */
export const partOf = ({ filter = 'all', pyqOnly }: DeckOrigin): string =>
  pyqOnly ? 'pyq' : filter === 'all' ? '' : filter;

/** Keeps sessions apart whose decks begin with the same question. */
export function sessionPrefix({
  dailyPeriodIndex,
  dailyFilterCollectionName,
  mistakeSession,
  meta,
  ...part
}: DeckOrigin): string {
  if (dailyPeriodIndex !== undefined) {
    return `daily-${dailyPeriodIndex} ${trimmedText(dailyFilterCollectionName)}`.trimEnd();
  }
  if (mistakeSession) return 'mistakes';
  // A part of a subtopic or a mixed deck can begin with the same question as the subtopic itself,
  // which would lose the place where it was left.
  const isMixed = meta && !OBJECT_ID_RE.test(meta.subTopicId);
  return partOf(part) || (isMixed ? meta.subTopicId || 'mixed' : '');
}

/** What each answer says of where it was given. */
export const attemptSource = ({ dailyPeriodIndex, dailyFilterCollectionName }: DeckOrigin) =>
  (dailyPeriodIndex === undefined
    ? { source: 'practice' }
    : {
        source: 'daily',
        dailyQuizPeriodIndex: dailyPeriodIndex,
        dailyQuizFilterCollectionName: trimmedText(dailyFilterCollectionName),
      }) satisfies Partial<Attempt>;
