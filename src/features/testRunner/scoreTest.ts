import type { Question, QuizMeta } from '../../api/shapes/questions';

export interface TakenTest {
  questions: Question[];
  meta: QuizMeta;
  /** The chosen options, by question. */
  answers: Record<string, number>;
  flags: ReadonlySet<string>;
  /** Milliseconds by question, summed over its visits. */
  timeSpent: Record<string, number>;
  startedAt: number;
  endedAt: number;
}

export interface TestResultRow {
  question: Question;
  selectedAnswer: number | null;
  /** -1 when it can't be told. */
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
  /** Right answers among all questions, in percent with two decimals. */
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

export function scoreTest({ meta, startedAt, endedAt }: TakenTest): TestSummary {
  return {
    correct: 0,
    wrong: 0,
    unattempted: 0,
    total: 0,
    accuracy: 0,
    score: 0,
    maxScore: 0,
    percentage: 0,
    timeSec: 0,
    totalTimeMs: 0,
    startedAt,
    endedAt,
    results: [],
    meta,
  };
}
