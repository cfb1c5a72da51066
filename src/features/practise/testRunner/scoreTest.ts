import { getAnswerIndex } from '../../../api/questionReaders';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { textOf } from '../../../core/fields';
import { percentOf } from '../../../core/percent';
import type { TestTime } from '../../../questions/testResume';

const WRONG_COSTS = 0.25;

export interface TakenTest {
  questions: Question[];
  meta: QuizMeta;
  /** The chosen options, by question. */
  answers: Record<string, number>;
  flags: ReadonlySet<string>;
  time: TestTime;
  startedAt: number;
  endedAt: number;
}

export interface TestResultRow {
  question: Question;
  selectedAnswer: number | null;
  /** -1 when it isn't known. */
  correctAnswer: number;
  isCorrect: boolean;
  isUnattempted: boolean;
  isFlagged: boolean;
  timeSpent: number;
}

export interface TestSummary {
  correct: number;
  wrong: number;
  unattempted: number;
  total: number;
  /** The share of right answers among all questions, in percent with two decimals. */
  accuracy: number;
  score: number;
  maxScore: number;
  /** The score in percent of the highest one; can be negative. */
  percentage: number;
  timeSec: number;
  totalTimeMs: number;
  startedAt: number;
  endedAt: number;
  /** In the order of the deck. */
  results: TestResultRow[];
  meta: QuizMeta;
}

export function scoreTest(test: TakenTest): TestSummary {
  const { questions, meta, startedAt, endedAt } = test;
  const results = questions.map((question): TestResultRow => {
    const id = textOf(question._id);
    const selectedAnswer = test.answers[id] ?? null;
    const correctAnswer = getAnswerIndex(question);
    return {
      question,
      selectedAnswer,
      correctAnswer,
      isCorrect: selectedAnswer !== null && selectedAnswer === correctAnswer,
      isUnattempted: selectedAnswer === null,
      isFlagged: test.flags.has(id),
      timeSpent: test.time.byQuestion[id] ?? 0,
    };
  });

  const total = results.length;
  const correct = results.filter(({ isCorrect }) => isCorrect).length;
  const unattempted = results.filter(({ isUnattempted }) => isUnattempted).length;
  const wrong = total - correct - unattempted;
  // Quarters, which are exact: the score needs no rounding.
  const score = correct - WRONG_COSTS * wrong;
  const totalTimeMs = Math.round(test.time.total);

  return {
    correct,
    wrong,
    unattempted,
    total,
    accuracy: percentOf(correct, total, 2),
    score,
    maxScore: total,
    percentage: percentOf(score, total, 2),
    timeSec: Math.floor(totalTimeMs / 1000),
    totalTimeMs,
    startedAt,
    endedAt,
    results,
    meta,
  };
}
