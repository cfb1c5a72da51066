/*
 * Checks the pure functions behind the question history: the figures, the age limit for a review
 * and the decks. The entries are built by `entry` around a fixed `now`, so the results don't
 * depend on the clock.
 */
import type { Question } from '../../../../api/shapes/questions';
import { resolveMeta } from '../../../../questions/question';
import type { BookmarkEntry } from '../useBookmarkedRows';
import {
  figuresOf,
  hasAccuracy,
  NO_FILTERS,
  practiceDeck,
  reviewQueueDeck,
  savedDaysAgo,
} from './questionHistory';

const HOUR = 60 * 60 * 1000;
const now = Date.parse('2026-06-10T12:00:00Z');

/**
 * `part` replaces whole top-level fields of the bookmark, while `status` goes into the question.
 * Without a status the question counts as unsolved.
 */
const entry = (id: string, part: Partial<BookmarkEntry> = {}, status?: object): BookmarkEntry => ({
  _id: `saved-${id}`,
  questionId: id,
  question: {
    _id: id,
    question: `Question ${id}`,
    _userStatus: status,
  } as BookmarkEntry['question'],
  meta: {
    mainTopic: 'Polity',
    topic: 'Constitution',
    subTopic: `Part ${id}`,
    subTopicId: id.repeat(24),
    collectionName: 'Polity',
    type: 'exam',
    itemType: 'mcq',
  },
  note: '',
  bookmarkedAt: new Date(now).toISOString(),
  ...part,
});

test('the accuracy counts only answered questions; the others are unsolved', () => {
  const right = { isSolved: true, isCorrect: true };
  const entries = [
    ...['1', '2', '3'].map((id) => entry(id, {}, right)),
    entry('4', {}, { isSolved: true, isCorrect: false }),
    entry('5', {}, { isSolved: false, isCorrect: true }),
    entry('6'),
  ];
  // 3 right of 4 answered is 75%. Question 5 is unsolved despite its `isCorrect`, because
  // `isSolved` is looked at first.
  expect(figuresOf(entries)).toEqual({ correct: 3, wrong: 1, unsolved: 2, accuracy: 75 });
});

test.each([
  ['', 7, 3, true],
  ['', 0, 3, true],
  ['', 0, 0, false],
  ['correct', 7, 0, false],
  ['wrong', 0, 3, false],
  ['unsolved', 0, 0, false],
] as const)('with status "%s", %d right and %d wrong have an accuracy: %s', (...row) => {
  const [status, correct, wrong, isRated] = row;
  expect(hasAccuracy(status, { correct, wrong })).toBe(isRated);
});

test('a bookmark joins the review queue once it is older than 72 hours', () => {
  const saved = (id: string, hours: number) =>
    entry(id, { bookmarkedAt: new Date(now - hours * HOUR).toISOString() });
  // Date.parse gives NaN for a missing date, and NaN > 0 is false, so such a bookmark is not old.
  const undated = entry('3', { bookmarkedAt: undefined });
  const old = savedDaysAgo([saved('1', 71), saved('2', 73), undated], now);
  expect(old.map(({ questionId }) => questionId)).toEqual(['2']);
});

test.each([
  ['practice', practiceDeck([entry('a'), entry('b')], 'Random Practice')],
  ['the review queue', reviewQueueDeck([entry('a'), entry('b')], NO_FILTERS)],
])('in %s, each question has its own place in the syllabus and is marked as saved', (_, deck) => {
  // The deck's own meta has one subtopic for all questions, so two different places can only come
  // from the questions themselves.
  const places = deck.questions.map((question: Question) => resolveMeta(question, deck.meta));
  expect(places.map(({ subTopic, subTopicId }) => [subTopic, subTopicId])).toEqual([
    ['Part a', 'a'.repeat(24)],
    ['Part b', 'b'.repeat(24)],
  ]);
  expect(deck.questions.every(({ _userStatus }) => _userStatus?.isBookmarked)).toBe(true);
});
