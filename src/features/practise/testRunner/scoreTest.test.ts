/*
 * Checks the marks, percentages and times that `scoreTest` computes, and the row that it makes for
 * each question. `score` builds a deck in which the first questions are answered rightly, the next
 * ones wrongly and the rest not at all, so a case in the table needs just three numbers.
 */
import type { Question } from '../../../api/shapes/questions';
import { scoreTest } from './scoreTest';

const meta = {
  mainTopic: 'Polity',
  topic: 'Constitution',
  subTopic: 'Preamble',
  subTopicId: '',
  collectionName: 'Polity',
  type: 'subject',
} as const;

const question = (index: number): Question => ({
  _id: `q${index}`,
  options: ['a', 'b'],
  answerIndex: 1,
});

/** Scores a test with the given numbers of right and wrong answers; the rest is skipped. */
function score(total: number, right: number, wrong: number) {
  const questions = Array.from({ length: total }, (_, index) => question(index));
  // Option 1 is right and option 0 wrong. With 10, 6 and 3, q0 to q5 get 1, q6 to q8 get 0, and q9
  // gets no entry.
  const given = questions.slice(0, right + wrong).map(({ _id }, index) => [_id, +(index < right)]);
  return scoreTest({
    questions,
    meta,
    answers: Object.fromEntries(given) as Record<string, number>,
    flags: new Set(),
    // The test was left for a night.
    time: { total: 61_998.6, byQuestion: {} },
    startedAt: 1_000,
    endedAt: 36_000_000,
  });
}

// A wrong answer costs a quarter: 6 - 3 × 0.25 = 5.25, or 52.5% of 10. Halves are rounded upwards
// on both sides of zero: 3.125 becomes 3.13, but -3.125 becomes -3.12.
test.each([
  [10, 6, 3, { score: 5.25, accuracy: 60, percentage: 52.5, unattempted: 1 }],
  [10, 8, 2, { score: 7.5, accuracy: 80, percentage: 75, unattempted: 0 }],
  [3, 1, 2, { score: 0.5, accuracy: 33.33, percentage: 16.67 }],
  [4, 0, 4, { score: -1, accuracy: 0, percentage: -25 }],
  [8, 0, 1, { score: -0.25, accuracy: 0, percentage: -3.12 }],
  [32, 1, 0, { accuracy: 3.13, percentage: 3.13 }],
  // Exactly -0.875%, which dividing first would make a little less.
  [200, 0, 7, { score: -1.75, percentage: -0.87 }],
  [0, 0, 0, { score: 0, accuracy: 0, percentage: 0 }],
])('%i questions, %i right, %i wrong', (total, correct, wrong, figures) => {
  // The milliseconds are rounded, but the seconds are cut off: 61,999 ms are 61 s. The hours
  // between start and end don't count.
  expect(score(total, correct, wrong)).toMatchObject({
    total,
    correct,
    wrong,
    maxScore: total,
    timeSec: 61,
    totalTimeMs: 61_999,
    ...figures,
  });
});

test('each question has its row; what is unknown is never right', () => {
  // The answer to q1 is unknown, so any choice there is wrong. Entries for 'elsewhere', which
  // isn't in the deck, change nothing.
  const { results, ...summary } = scoreTest({
    questions: [
      question(0),
      { ...question(1), answerIndex: undefined },
      { ...question(2), _id: '' },
    ],
    meta,
    answers: { q0: 1, q1: 0, elsewhere: 1 },
    flags: new Set(['q1', 'elsewhere']),
    time: { total: 35_000, byQuestion: { q0: 35_000 } },
    startedAt: 0,
    endedAt: 0,
  });
  expect(summary).toMatchObject({ correct: 1, wrong: 1, unattempted: 1, total: 3 });
  expect(results).toMatchObject([
    { selectedAnswer: 1, correctAnswer: 1, isCorrect: true, isFlagged: false, timeSpent: 35_000 },
    { selectedAnswer: 0, correctAnswer: -1, isCorrect: false, isFlagged: true, timeSpent: 0 },
    { selectedAnswer: null, isCorrect: false, isUnattempted: true, isFlagged: false },
  ]);
});
