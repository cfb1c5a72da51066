import type { Question, QuizMeta } from '../../../../api/shapes/questions';
import { percentOf } from '../../../../core/percent';
import { questionWithPlace, sharedPlace } from '../../../../questions/question';
import { ANYWHERE, type Place } from '../placeFilters';
import type { BookmarkEntry } from '../useBookmarkedRows';

const REVIEW_AFTER_MS = 72 * 60 * 60 * 1000;

/** The result of the user's last answer. */
export type AnswerStatus = 'correct' | 'wrong' | 'unsolved';

/** The service gets each filter under its own name, unless it is empty. */
export interface HistoryFilters extends Place {
  /** Empty for all. */
  status: AnswerStatus | '';
  order: 'desc' | 'asc';
}

export const NO_FILTERS: HistoryFilters = { ...ANYWHERE, status: '', order: 'desc' };

export const isFiltered = ({ order: _, ...filters }: HistoryFilters): boolean =>
  Object.values(filters).some((value) => value !== '');

export const questionOf = ({ question }: BookmarkEntry) => question as Question;

export function statusOf(entry: BookmarkEntry): AnswerStatus {
  const { _userStatus } = questionOf(entry);
  if (!_userStatus?.isSolved) return 'unsolved';
  return _userStatus.isCorrect ? 'correct' : 'wrong';
}

/** Counts the questions by status. */
export function figuresOf(entries: BookmarkEntry[]) {
  const figures = { correct: 0, wrong: 0, unsolved: 0 };
  for (const entry of entries) figures[statusOf(entry)] += 1;
  return { ...figures, accuracy: percentOf(figures.correct, figures.correct + figures.wrong) };
}

/** Whether an accuracy makes sense: not for a single status, nor without answers. */
export const hasAccuracy = (
  status: HistoryFilters['status'],
  { correct, wrong }: { correct: number; wrong: number },
): boolean => status === '' && correct + wrong > 0;

/** The bookmarks that are at least three days old. Some may have been answered since: the service doesn't say when. */
export const savedDaysAgo = (entries: BookmarkEntry[], now: number): BookmarkEntry[] =>
  entries.filter(({ bookmarkedAt }) => {
    const savedAt = Date.parse(bookmarkedAt);
    return savedAt > 0 && now - savedAt > REVIEW_AFTER_MS;
  });

/** Prepares a saved question for a deck, with its own place in the syllabus, for which its answer counts. */
function toDeckQuestion(entry: BookmarkEntry): Question {
  const question = questionWithPlace(questionOf(entry), entry.meta);
  // The service can leave this out, and the deck's bookmark button would then do the opposite of what it shows.
  return { ...question, _userStatus: { ...question._userStatus, isBookmarked: true } };
}

/**
 * The name under which a deck continues where it was left. Under other filters, or from the other end of the list, it
 * is another deck, which can begin with the same question.
 */
export const deckId = (name: string, { order, ...filters }: HistoryFilters): string =>
  [name, ...Object.values(filters), order === 'asc' && 'oldest first'].filter(Boolean).join(' ');

export const reviewQueueDeck = (entries: BookmarkEntry[], filters: HistoryFilters) => ({
  questions: entries.map(toDeckQuestion),
  title: 'Review Queue',
  meta: {
    mainTopic: 'Review Queue',
    topic: 'Saved 3 or more days ago',
    subTopic: 'Bookmarks',
    subTopicId: deckId('review-queue', filters),
    collectionName: 'Review Queue',
    type: 'subject',
  } satisfies QuizMeta,
});

/**
 * A practice deck, named after the subject that all its questions share. `id` is never a subtopic's: a test of this
 * deck must not count for the first question's.
 */
export function practiceDeck(entries: BookmarkEntry[], label: string, id = '') {
  const place = sharedPlace(entries.map(({ meta }) => meta));
  const { mainTopic, topic, subTopic, collectionName, type } = place;
  const title = mainTopic || 'Practice Quiz';
  return {
    questions: entries.map(toDeckQuestion),
    title,
    meta: {
      mainTopic: title,
      topic: topic || 'Bookmarked Questions',
      subTopic: subTopic || label,
      subTopicId: id,
      collectionName: collectionName || mainTopic || '',
      type: type || 'subject',
    } satisfies QuizMeta,
  };
}
