/*
 * Checks the bands of a card under each lens, written as key and percent from the bottom up; the
 * figures first pass through deriveMastery, so both steps are tested together.
 */
import { fillBands } from './fillBands';
import type { CardLens } from './lenses';
import { deriveMastery, type FiguresRow } from './mastery';

const now = Date.parse('2026-05-10T06:00:00Z');
/**
 * Of 10 questions, 5 clean ones give known 50, the sixth right one softRight 10, and 8 - 6 wrong
 * ones 20.
 */
const practised = { attempted: 8, correct: 6, clean: 5, totalQuestions: 10 };
/**
 * With 5 correct, 10 - 2 - 5 leaves 3 wrong, hence 30.
 */
const lastTest = {
  totalQuestions: 10,
  unattemptedCount: 2,
  percentageScore: 50,
  createdAt: '2026-05-09T06:00:00Z',
};

test.each<[string, CardLens, FiguresRow, string]>([
  ['known, guessed and wrong', 'mastery', practised, 'known 50, softRight 10, wrong 20'],
  ['right and wrong', 'practice', practised, 'correct 60, wrong 20'],
  [
    'the answers of the last test',
    'test',
    { ...practised, lastTest: { ...lastTest, correctCount: 5 } },
    'correct 50, wrong 30',
  ],
  ['its score alone', 'test', { ...practised, lastTest }, 'whole 50'],
  ['nothing without a test', 'test', practised, ''],
  ['nothing without answers', 'mastery', { totalQuestions: 10 }, ''],
])('a card is filled with %s', (_, lens, row, expected) => {
  const bands = fillBands(lens, deriveMastery(row, { now }), false);
  expect(bands.map(({ key, pct }) => `${key} ${pct}`).join(', ')).toBe(expected);
});
