/*
 * Converts a scored test into the records for the service, without sending them. `attemptsOf`
 * makes a record for each answered question, while the history entry and the weekly paper describe
 * the whole test and share `timesAndResultsOf`.
 */
import type { TestEntry } from '../../../api/shapes/profile';
import type { Attempt } from '../../../api/shapes/quiz';
import type { QuestionResult, WeeklySubmission, WeeklyTestRef } from '../../../api/shapes/weekly';
import { createAttempt } from '../../../questions/attempts';
import { OBJECT_ID_RE, resolveMeta } from '../../../questions/question';
import type { TestSummary } from './scoreTest';

// What is sent to the service after a test.

/** One for each answered question. */
export const attemptsOf = ({ results, meta }: TestSummary, userId: string): Attempt[] =>
  results
    .filter(({ isUnattempted }) => !isUnattempted)
    .map(({ question, selectedAnswer, isCorrect, timeSpent }) =>
      createAttempt(question, resolveMeta(question, meta), {
        userId,
        selectedAnswer,
        isCorrect,
        timeSpentMs: Math.round(timeSpent),
        source: 'test',
      }),
    );

/**
 * Skipped questions are included, with null as `selectedAnswer`. Each question's time is rounded
 * by itself, so the sum can differ from `totalTimeMs` by a few milliseconds.
 */
const timesAndResultsOf = ({ totalTimeMs, startedAt, endedAt, results }: TestSummary) => ({
  totalTimeMs,
  testStartTime: startedAt,
  testEndTime: endedAt,
  questionResults: results.map(
    ({ question, selectedAnswer, correctAnswer, isCorrect, isUnattempted, timeSpent }) =>
      ({
        questionId: question._id,
        selectedAnswer,
        correctAnswer,
        isCorrect,
        isUnattempted,
        timeSpent: Math.round(timeSpent),
      }) satisfies QuestionResult,
  ),
});

/** The history entry of a test. A mixed test is named by its label, not by its first question's subtopic. */
export function historyEntryOf(summary: TestSummary, userId: string): TestEntry {
  // Undefined for an empty deck, hence the optional access and the fallbacks below.
  const first = summary.results[0]?.question;
  // An id that doesn't have the form of an object id, such as 'custom-test', belongs to no single
  // subtopic.
  const isMixed = !OBJECT_ID_RE.test(summary.meta.subTopicId);
  const { mainTopic, collectionName, topic, subTopic, subTopicId, type } = isMixed
    ? summary.meta
    : resolveMeta(first, summary.meta);
  // Goes into both `collectionName` and `mainTopic`, so the two can't differ in an entry.
  const subject = mainTopic || collectionName;
  // The exam and `isPyq` are taken from the first question, even in a mixed test whose other
  // questions may differ.
  return {
    ...timesAndResultsOf(summary),
    userId,
    type: type || 'subject',
    collectionName: subject,
    mainTopic: subject,
    topic,
    subTopic: subTopic || topic,
    subTopicId,
    exam: first?.exam || first?._exam || '',
    isPyq: Boolean(first?._pyq),
    isRandom: false,
    referrer: 'mobile',
    totalQuestions: summary.total,
    correctCount: summary.correct,
    wrongCount: summary.wrong,
    unattemptedCount: summary.unattempted,
    accuracy: summary.accuracy,
    score: summary.score,
    maxScore: summary.maxScore,
    percentageScore: summary.percentage,
  };
}

/** A weekly paper as the service takes it. */
export const weeklySubmissionOf = (
  summary: TestSummary,
  { variant, weekIndex }: WeeklyTestRef,
): WeeklySubmission => ({ variant, weekIndex, ...timesAndResultsOf(summary) });
