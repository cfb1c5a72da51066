import type { WeeklySubmission, WeeklyVariant } from '../../src/api/shapes/weekly';
import { percentOf } from '../../src/core/percent';
import type { Bank } from '../bank';
import { DAY_MS, dateInWords, iso } from '../days';
import { countRight } from '../figures';
import { seeded, shuffled } from '../random';
import type { ExamRecords, WeeklyPaperRecord } from '../state';
import { statusOf } from './answers';

const WEEK_MS = 7 * DAY_MS;
/** A Sunday at 11:00 in India. */
const FIRST_RELEASE = Date.parse('2026-01-04T11:00+05:30');
const PAPER_SIZE = 100;
const COST_OF_A_MISTAKE = 0.25;

/** What each paper asks for, by how its questions were last answered. */
const POOLS = { easy: 'correct', hard: 'wrong', fresh: 'unsolved' } as const;

export const variants = Object.keys(POOLS) as WeeklyVariant[];

export const weekAt = (now: number) => Math.floor((now - FIRST_RELEASE) / WEEK_MS);

export const releaseOf = (weekIndex: number) => FIRST_RELEASE + weekIndex * WEEK_MS;

export const weekLabel = (weekIndex: number) => dateInWords(releaseOf(weekIndex));

export const paperKey = (weekIndex: number, variant: WeeklyVariant) => `${weekIndex}:${variant}`;

export const poolOf = (bank: Bank, { questions }: ExamRecords, variant: WeeklyVariant) =>
  [...bank.questionById.values()].filter(
    ({ question }) => statusOf(questions[question._id]) === POOLS[variant],
  );

export const sizeOf = (bank: Bank) => Math.min(PAPER_SIZE, bank.questionById.size);

/** Draws a paper; what its own pool lacks comes from questions that were never solved. */
export function drawPaper(
  bank: Bank,
  records: ExamRecords,
  variant: WeeklyVariant,
  seed: string,
  now: number,
): WeeklyPaperRecord {
  const random = seeded(seed);
  const requested = sizeOf(bank);
  const primary = shuffled(poolOf(bank, records, variant), random).slice(0, requested);
  const fallback = variant === 'fresh' ? [] : shuffled(poolOf(bank, records, 'fresh'), random);
  const questions = [...primary, ...fallback.slice(0, requested - primary.length)];
  return {
    openedAt: iso(now),
    questionIds: questions.map(({ question }) => question._id),
    fromPrimary: primary.length,
  };
}

/** Marks a paper by the service's own key; what the phone made of it doesn't count. */
export function markPaper(bank: Bank, paper: WeeklyPaperRecord, submitted: WeeklySubmission) {
  const given = new Map(submitted.questionResults.map((result) => [result.questionId, result]));
  return paper.questionIds.map((questionId) => {
    const correctAnswer = bank.questionById.get(questionId)?.question.answerIndex ?? -1;
    const { selectedAnswer = null, timeSpent = 0 } = given.get(questionId) ?? {};
    return {
      questionId,
      selectedAnswer,
      correctAnswer,
      isCorrect: selectedAnswer !== null && selectedAnswer === correctAnswer,
      isUnattempted: selectedAnswer === null,
      timeSpent,
    };
  });
}

export type SubmittedPaper = NonNullable<WeeklyPaperRecord['submission']>;

export function resultOf({
  questionResults,
  totalTimeMs,
}: Pick<SubmittedPaper, 'questionResults' | 'totalTimeMs'>) {
  const totalQuestions = questionResults.length;
  const correctCount = countRight(questionResults);
  const wrongCount = questionResults.filter(
    ({ isCorrect, isUnattempted }) => !isCorrect && !isUnattempted,
  ).length;
  return {
    accuracy: percentOf(correctCount, totalQuestions),
    correctCount,
    wrongCount,
    totalQuestions,
    score: correctCount - COST_OF_A_MISTAKE * wrongCount,
    maxScore: totalQuestions,
    // The phone's clock may have been set back during the test.
    totalTimeMs: Math.max(0, totalTimeMs),
  };
}
