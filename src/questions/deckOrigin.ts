import type { Attempt, QuestionFilter } from '../api/shapes/quiz';
import { trimmedText } from '../core/fields';

/** What a deck was opened for; plain practice without any of these. */
export interface DeckOrigin {
  /** The window of the daily quiz. */
  dailyPeriodIndex?: number;
  dailyFilterCollectionName?: string;
  mistakeSession?: boolean;
  /** Which questions of a subtopic it holds. */
  filter?: QuestionFilter;
}

/** Keeps sessions apart whose decks begin with the same question. */
export function sessionPrefix({
  dailyPeriodIndex,
  dailyFilterCollectionName,
  mistakeSession,
  filter = 'all',
}: DeckOrigin): string {
  if (dailyPeriodIndex !== undefined) {
    return `daily-${dailyPeriodIndex} ${trimmedText(dailyFilterCollectionName)}`.trimEnd();
  }
  if (mistakeSession) return 'mistakes';
  // Part of a subtopic can begin with the same question as the whole of it.
  return filter === 'all' ? '' : filter;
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
