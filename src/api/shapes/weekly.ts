import { z } from 'zod';
import { answered, count, counts, enveloped, flags, iso, ms, numbers, text, texts } from './common';
import { optionIndex, placedQuestion } from './questions';

/** A paper's questions: those answered right before (easy), answered wrong (hard) or never solved (fresh). */
const weeklyVariant = z.enum(['easy', 'hard', 'fresh']);
export type WeeklyVariant = z.infer<typeof weeklyVariant>;

/** Missing if nothing was answered: 0 divided by 0 has no value. */
const accuracy = z.number().optional();

const weeklyResult = z.strictObject({
  accuracy,
  ...numbers('score', 'maxScore'),
  ...counts('correctCount', 'totalQuestions', 'totalTimeMs'),
});

const weeklyPaper = z.strictObject({
  status: z.enum(['open', 'completed']),
  ...counts('questionCount', 'durationMinutes'),
  poolStats: z.strictObject(counts('requested', 'fromPrimary', 'fromFallback')),
  result: weeklyResult.optional(),
});
export type WeeklyPaper = z.infer<typeof weeklyPaper>;

const weeklyStatus = z.strictObject({
  title: text,
  questionCount: count,
  ...flags('enabled', 'isDevCycle'),
  weekLabel: text,
  nextReleaseAt: iso,
  serverTime: iso,
  /** 0 is Sunday. */
  releaseDayOfWeek: z.int().min(0).max(6),
  ...texts('releaseTime', 'timezone'),
  pools: z.strictObject(counts('correct', 'wrong', 'solved')),
  tests: z.array(
    z.strictObject({ key: weeklyVariant, poolAvailable: count, paper: weeklyPaper.optional() }),
  ),
});

const variantTrend = z.strictObject({
  attempts: count,
  ...numbers('avgAccuracy', 'bestAccuracy', 'lastAccuracy', 'trend'),
});
const variantAccuracy = z.strictObject({ accuracy }).optional();

const weeklyProgress = z.strictObject({
  weeks: count,
  series: z.array(
    z.strictObject({
      weekIndex: count,
      weekLabel: text,
      attempted: count,
      easy: variantAccuracy,
      hard: variantAccuracy,
      fresh: variantAccuracy,
    }),
  ),
  subjects: z.array(z.strictObject({ mainTopic: text, accuracy })),
  perVariant: z.strictObject({ easy: variantTrend, hard: variantTrend, fresh: variantTrend }),
  totals: z.strictObject({
    ...counts('testsCompleted', 'weeksParticipated', 'totalCorrect', 'totalQuestions'),
    ...counts('streak', 'totalTimeMs'),
    overallAccuracy: z.number(),
  }),
});

/** One question of a finished test. */
export const questionResult = z.object({
  questionId: text,
  selectedAnswer: optionIndex,
  correctAnswer: z.int(),
  ...flags('isCorrect', 'isUnattempted'),
  /** Milliseconds. */
  timeSpent: z.number(),
});
export type QuestionResult = z.infer<typeof questionResult>;

export const weeklySubmission = z.object({
  variant: weeklyVariant,
  weekIndex: count,
  totalTimeMs: z.int(),
  testStartTime: ms,
  testEndTime: ms,
  questionResults: z.array(questionResult),
});
export type WeeklySubmission = z.infer<typeof weeklySubmission>;

/** Which weekly paper a test is, for the test runner. */
export interface WeeklyTestRef {
  variant: WeeklyVariant;
  weekIndex: number;
  title?: string;
  weekLabel?: string;
  durationMinutes?: number;
  /** When the next week's paper takes its place, by the phone's clock. */
  closesAt?: number;
  /** Set by the test runner once the paper is handed in: from then on it is only practised. */
  isTaken?: boolean;
}

export const weeklyPaperAsked = z.object({
  variant: weeklyVariant,
  mode: z.enum(['start', 'review']),
});
export type WeeklyPaperAsked = z.infer<typeof weeklyPaperAsked>;

export const weeklyAnswers = {
  getWeeklyTestStatus: enveloped(weeklyStatus),
  getWeeklyTestQuestions: enveloped(
    z.strictObject({
      /** Already submitted this week. */
      completed: z.boolean(),
      questions: z.array(placedQuestion),
      test: z.strictObject({ weekIndex: count, weekLabel: text, durationMinutes: count }),
    }),
  ),
  submitWeeklyTest: enveloped(z.strictObject({ notAttempted: z.boolean() })),
  getWeeklyTestProgress: enveloped(weeklyProgress),
  getWeeklyTestHistory: answered({ data: z.array(z.unknown()) }),
};
