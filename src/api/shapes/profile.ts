/*
 * Defines the schemas for the user's results and for the questions picked from them: finished
 * tests, analytics per place in the syllabus, daily progress, pacing and the choice of an exam. A
 * finished test is described once, and the saved form adds to that same shape, so the two can't
 * drift apart. Rows of analytics and of performers share the fields that name their place. The
 * filters at the end are interfaces only and check nothing at run time.
 */
import { z } from 'zod';
import { authUser, examContext } from './auth';
import {
  answered,
  count,
  counts,
  day,
  done,
  enveloped,
  flags,
  id,
  iso,
  ms,
  numbers,
  place,
  scope,
  text,
  texts,
  type Answers,
} from './common';
import { placedQuestion, type pyqFilter } from './questions';
import { questionResult } from './weekly';

/** A finished test. Its answers are also saved one by one, as attempts. */
export const testEntry = z.object({
  userId: text,
  ...place,
  type: text,
  exam: text,
  isPyq: z.boolean(),
  isRandom: z.boolean(),
  referrer: text,
  ...counts('totalQuestions', 'correctCount', 'wrongCount', 'unattemptedCount', 'totalTimeMs'),
  /** With two decimals. The score can be negative. */
  ...numbers('accuracy', 'percentageScore', 'score', 'maxScore'),
  testStartTime: ms,
  testEndTime: ms,
  questionResults: z.array(questionResult),
});
export type TestEntry = z.infer<typeof testEntry>;

/**
 * Takes the fields of testEntry but not its leniency: testEntry drops unknown keys, while a saved
 * test with an extra key fails. A field added to testEntry becomes required here too, also for
 * tests saved earlier, unless it is optional.
 */
const savedTest = z.strictObject({ ...testEntry.shape, _id: id, createdAt: iso });
export type SavedTest = z.infer<typeof savedTest>;

/** A subject, one of its topics or one of their subtopics. */
const analysedPlace = {
  type: scope,
  mainTopic: text,
  collectionName: text,
  topic: text.optional(),
  subTopic: text.optional(),
  subTopicId: id.optional(),
};

/**
 * The objects lastTest and testSummary can each be missing as a whole. Once a testSummary is
 * there, all its fields are required, and only avgScore may be null.
 */
const analyticsRow = z.strictObject({
  ...analysedPlace,
  subject: text.optional(),
  /** Some topics have their title in `topic` instead. */
  topicName: text.optional(),
  ...counts('totalQuestions', 'attempted', 'correct', 'wrong', 'unattempted', 'accuracy'),
  /** Right at the first attempt without a guess, and still right. */
  clean: count,
  due: count,
  tested: count,
  nextReviewAt: iso.optional(),
  lastTest: z
    .strictObject({
      ...counts('totalQuestions', 'unattemptedCount', 'correctCount'),
      percentageScore: z.number(),
      createdAt: iso,
    })
    .optional(),
  testSummary: z
    .strictObject({
      ...counts('chapters', 'tested', 'incomplete', 'correct', 'wrong', 'unattempted', 'questions'),
      latestScore: z.number(),
      avgScore: z.number().nullable(),
      latestAt: iso,
      latestComplete: z.boolean(),
    })
    .optional(),
});
export type HierarchicalAnalyticsRow = z.infer<typeof analyticsRow>;

const performerRow = z.strictObject({
  ...analysedPlace,
  ...counts('accuracy', 'totalAttempted', 'totalCorrect', 'totalQuestions', 'unattempted'),
});
export type PerformerRow = z.infer<typeof performerRow>;

/**
 * Each part is optional, so an answer may bring one level of the hierarchy without the others.
 * Test for a list before reading it; a missing one isn't the same as an empty one.
 */
const analytics = z.strictObject({
  hierarchicalData: z.array(analyticsRow).optional(),
  hierarchicalTopics: z.array(analyticsRow).optional(),
  hierarchicalSubtopics: z.array(analyticsRow).optional(),
  allPerformers: z
    .strictObject({
      mainTopics: z.array(performerRow),
      topics: z.array(performerRow),
      subtopics: z.array(performerRow),
      ...flags('hasMoreMainTopics', 'hasMoreTopics', 'hasMoreSubtopics'),
    })
    .optional(),
});

const dailyProgressRow = z.strictObject({
  date: day,
  ...counts('totalQuestions', 'newQuestions', 'totalCorrect', 'totalWrong', 'totalUnattempted'),
});
export type DailyProgressRow = z.infer<typeof dailyProgressRow>;

/**
 * A bare shape and not a schema, so that it can be spread into the overall figures and into each
 * topic. A topic adds deltaMs, a plain integer that may be negative.
 */
const pace = { ...counts('avgMs', 'questions') };

/** If nothing matches, `returned` is 0: that is no failure. */
const questionSet = enveloped(
  z.strictObject({ questions: z.array(placedQuestion), returned: count }),
);

/**
 * Three endpoints share questionSet, so a change to it reaches all of them. In the pacing answer
 * the overall part may be absent while the list of topics must be there, even if empty.
 */
export const profileAnswers = {
  getUserHistory: enveloped(z.array(z.unknown())),
  getUserStats: answered({
    stats: z.strictObject({
      ...counts('totalQuizzes', 'totalQuestionsAttempted', 'totalQuestionsAvailable'),
      ...counts('coveredLast30', 'coverageWindowDays'),
      averageScore: z.number(),
    }),
  }),
  getDetailedAnalytics: answered({ analytics }),
  getRandomQuestions: questionSet,
  getRandomQuestionCounts: enveloped(
    z.strictObject(counts('wrong', 'correct', 'weak', 'undone', 'weakGraduatedWeek')),
  ),
  postRandomQuestions: questionSet,
  getCustomTestQuestions: questionSet,
  saveTestHistory: done,
  getTestHistory: enveloped(z.array(savedTest)),
  getDailyTestProgress: enveloped(z.array(dailyProgressRow)),
  getPacingInsights: enveloped(
    z.strictObject({
      overall: z.strictObject(pace).optional(),
      topics: z.array(
        z.strictObject({ mainTopic: text, ...pace, deltaMs: z.int(), correctPct: count }),
      ),
    }),
  ),
  getAvailableExams: enveloped(z.array(examContext)),
  updateExamContext: answered({ user: authUser }),
};
export type ProfileAnswers = Answers<typeof profileAnswers>;

export const examChoice = z.object(texts('country', 'exam', 'language', 'dataName'));
export type ExamChoice = z.infer<typeof examChoice>;

/**
 * The same four words are keys in the answer of getRandomQuestionCounts, so a status can be used
 * to look up its count. The fifth key there, weakGraduatedWeek, is no status and can't be asked
 * for.
 */
export const questionStatus = z.enum(['wrong', 'correct', 'weak', 'undone']);

/** Lists are texts joined by commas. */
export interface QuestionFilters {
  filterMainTopics?: string;
  notPracticedDays?: number;
  minTimeSpentSec?: number;
  minAttempts?: number;
  maxAttempts?: number;
  difficulties?: string;
  questionFormats?: string;
  /**
   * The schema is imported as a type, which is erased at run time. It can shape this field but
   * can't be used here to parse a value.
   */
  pyq?: z.infer<typeof pyqFilter>;
}

export interface RandomQuestionsAsked extends QuestionFilters {
  userId: string;
  questionType: z.infer<typeof questionStatus>;
  limit?: number;
  filterMainTopic?: string;
  filterTopic?: string;
}
