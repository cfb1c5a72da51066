/*
 * Defines the schemas for moving through the syllabus: marks for what was studied, a dated plan,
 * the schedule of revisions and the report over a period. Marks and plan items name their place by
 * titles, with null where a level has no such title. Two answer types are written partly by hand,
 * because their data is also allowed in a looser form than the service's. The report builds its
 * timeline from events whose kind decides which figures they carry.
 */
import { z } from 'zod';
import {
  count,
  counts,
  day,
  done,
  enveloped,
  id,
  iso,
  place,
  scope,
  text,
  texts,
  type Answers,
} from './common';

// Progress through the syllabus: ticks, the plan, the ladder of revisions and the report.

const studyLevel = z.enum(['subject', 'topic', 'subtopic']);

/** The titles that a level doesn't use are null or absent. */
export const studyMark = z.object({
  level: studyLevel,
  mainTopic: text,
  topic: text.nullish(),
  subTopic: text.nullish(),
});
export type StudyMark = z.infer<typeof studyMark>;

/**
 * Stricter than studyMark: a title that isn't used must arrive as null, since a missing key fails.
 * The type StudyProgressItem is the looser one and also allows the key and the time to be absent.
 */
const studyProgressItem = z.strictObject({
  level: studyLevel,
  mainTopic: text,
  topic: text.nullable(),
  subTopic: text.nullable(),
  createdAt: iso,
});

/** Something studied. */
export type StudyProgressItem = StudyMark & { createdAt?: string };

export const studyProgressAnswers = {
  getStudyProgress: enveloped(z.array(studyProgressItem)),
  toggleStudyProgress: done,
  markStudyProgress: done,
};
/**
 * The endpoint is left out before the interface declares it again, because an interface can't
 * widen a property that it inherits. The wider form also admits items without createdAt, such as a
 * StudyMark that has just been made.
 */
export interface StudyProgressAnswers extends Answers<
  Omit<typeof studyProgressAnswers, 'getStudyProgress'>
> {
  getStudyProgress: { success?: true; data?: StudyProgressItem[] };
}

const planItem = z.object({
  scope,
  ...texts('mainTopic', 'topic', 'subTopic'),
  subTopicId: text.nullable(),
  questionCount: count,
  weight: z.number().min(1).max(5),
  plannedDate: day,
});
/** One piece of the syllabus, and the day for which it is planned. */
export type PlanItem = z.infer<typeof planItem>;

/**
 * Days off run from 0 to 6, so [0, 6] stands for Sunday and Saturday, and a 7 fails. The order of
 * subjects is a list of its own, separate from the choice of subjects.
 */
export const syllabusPlan = z.object({
  scope: z.enum(['subject', 'exam', 'both']),
  startDate: day,
  endDate: day,
  mode: z.enum(['sequential', 'hybrid', 'parallel']),
  windowSize: z.number(),
  weighting: z.enum(['balanced', 'count']),
  /** 0 is Sunday. */
  offDays: z.array(z.int().min(0).max(6)),
  bufferDays: count,
  dailyCapacity: z.number(),
  /** Scope and main topic, joined by "::". */
  subjects: z.array(text),
  subjectOrder: z.array(text),
  autoRebalance: z.boolean(),
  items: z.array(planItem),
});
export type SyllabusPlan = z.infer<typeof syllabusPlan>;

/**
 * Only these three fields can be changed on an existing plan. Parsing drops any other key, such as
 * startDate, without an error, so a change to it would be lost unnoticed.
 */
export const syllabusPlanChange = syllabusPlan
  .pick({ endDate: true, items: true, dailyCapacity: true })
  .partial();
export type SyllabusPlanChange = z.infer<typeof syllabusPlanChange>;

/**
 * Built again from the shape to make the received plan strict. That holds for the top level only:
 * the items still use planItem, where an unknown key is dropped and doesn't fail.
 */
const sentPlan = z.strictObject(syllabusPlan.shape);

export const syllabusPlanAnswers = {
  getSyllabusPlan: enveloped(sentPlan.nullable()),
  createSyllabusPlan: enveloped(sentPlan),
  updateSyllabusPlan: enveloped(sentPlan),
  deleteSyllabusPlan: done,
};
export interface SyllabusPlanAnswers extends Answers<
  Omit<typeof syllabusPlanAnswers, 'getSyllabusPlan'>
> {
  getSyllabusPlan: { success?: true; data?: SyllabusPlan | null };
}

/**
 * The stage never reaches 5 here, so a finished entry can't be told by its stage. Test
 * completedAt, which is null as long as revisions remain.
 */
const revisionEntry = z.strictObject({
  ...place,
  subTopicId: id,
  /** How many of the five revisions are done. */
  stage: z.int().min(0).max(4),
  nextRevisionAt: iso,
  /** Set once the last revision is done. */
  completedAt: iso.nullable(),
});
/** One subtopic on the ladder of revisions after 1, 3, 7, 15 and 30 days. */
export type RevisionEntry = z.infer<typeof revisionEntry>;

/**
 * The list stageCounts must have exactly five entries, as many as the stages 0 to 4 of an entry. A
 * stage added there needs a longer list here.
 */
const revisionSchedule = enveloped(
  z.strictObject({
    due: z.array(revisionEntry),
    upcoming: z.array(revisionEntry),
    retained: z.array(revisionEntry),
    stats: z.strictObject({
      ...counts('dueCount', 'activeCount', 'retainedCount'),
      stageCounts: z.array(count).length(5),
    }),
    streak: z.strictObject({ ...counts('current', 'longest'), active: z.boolean() }),
  }),
);

const recallQuality = z.enum(['forgot', 'hard', 'good', 'easy']);
export type RecallQuality = z.infer<typeof recallQuality>;

/** Puts a subtopic on the ladder of revisions, or notes that it was studied again. */
export const revisionTouch = z.object({
  ...place,
  subTopicId: id,
  enrollOnly: z.boolean(),
});
export type RevisionTouch = z.infer<typeof revisionTouch>;

export const revisionDone = z.object({ subTopicId: text, quality: recallQuality });
export type RevisionDone = z.infer<typeof revisionDone>;

export const revisionScheduleAnswers = {
  getDueRevisions: revisionSchedule,
  getRevisionSchedule: revisionSchedule,
  touchRevision: done,
  completeRevision: enveloped(
    z.strictObject({ stage: count, nextRevisionAt: iso, completedAt: iso.nullable() }),
  ),
  removeRevision: done,
};
export type RevisionScheduleAnswers = Answers<typeof revisionScheduleAnswers>;

const subjectRow = z.strictObject({
  type: scope,
  name: text,
  ...counts('attempted', 'correct', 'accuracy'),
  ...counts('uniqueAttempted', 'uniqueCorrect', 'uniqueAccuracy'),
});
export type ReportSubject = z.infer<typeof subjectRow>;

const eventFields = { at: iso, ...texts('title', 'subtitle') };
/**
 * Builds the schema of one kind of event. The type parameter keeps the kind as a literal, which
 * the union below needs to tell its members apart. For example, event('revision', counts('stage'))
 * takes stats with a stage alone and rejects them if they also hold a score.
 */
const event = <Kind extends string, Stats extends z.ZodRawShape>(kind: Kind, stats: Stats) =>
  z.strictObject({ kind: z.literal(kind), ...eventFields, stats: z.strictObject(stats) });

/**
 * The kind picks the one schema to check against, so errors concern that kind only, and a kind
 * that isn't listed fails. An event of kind 'studied' must still bring stats, as an empty object.
 */
const reportEvent = z.discriminatedUnion('kind', [
  event('test', { ...counts('correct', 'questions'), accuracy: z.number() }),
  event('quiz', counts('correct', 'attempted')),
  event('game', counts('correct', 'attempted', 'score')),
  event('revision', counts('stage')),
  event('studied', {}),
]);
export type ReportEvent = z.infer<typeof reportEvent>;

/**
 * The key may be a number or a text depending on the period, so don't compare or sort keys without
 * knowing which period was asked for.
 */
const reportBucket = z.strictObject({
  /** The hour of a day, the day of a week or month, or the month of a year. */
  key: z.union([count, text]),
  ...counts('attempted', 'correct', 'wrong', 'uniqueAttempted', 'uniqueCorrect', 'uniqueWrong'),
  ...counts('tests', 'testCorrect', 'testWrong', 'focusSeconds'),
  testAvgAccuracy: z.number(),
});
export type ReportBucket = z.infer<typeof reportBucket>;

/**
 * The check fails as a whole if the timeline has more than 30 events. The list of days is required
 * in every report, so a period without them has to send an empty list.
 */
const studyReport = z.strictObject({
  summary: z.strictObject({
    ...counts('attempted', 'correct', 'wrong', 'accuracy', 'topicsStudied', 'revisionsDone'),
    ...counts('activeBuckets', 'totalBuckets'),
    focus: z.strictObject({ seconds: count }),
    unique: z.strictObject(counts('attempted', 'correct', 'wrong', 'accuracy', 'repeats')),
    tests: z.strictObject({ count, avgAccuracy: z.number(), bestPercent: z.number() }),
    dailyQuiz: z.strictObject(counts('sessions', 'correct', 'attempted')),
  }),
  buckets: z.array(reportBucket),
  previous: z.strictObject({
    ...counts('attempted', 'accuracy', 'focusSeconds', 'tests'),
    unique: z.strictObject(counts('attempted', 'correct', 'accuracy')),
  }),
  subjects: z.array(subjectRow),
  subjectsPrevious: z.array(subjectRow),
  timeline: z.array(reportEvent).max(30),
  streak: z.strictObject(counts('current', 'activeDaysLast90')),
  /** In the report of a year only. */
  days: z.array(z.strictObject({ date: day, ...counts('count', 'uniqueCount') })),
});

export const reportPeriod = z.enum(['day', 'week', 'month', 'year']);
export type ReportPeriod = z.infer<typeof reportPeriod>;

export interface ReportAsked {
  period?: ReportPeriod;
  date: string;
  tzOffset: number;
}

/**
 * One schema serves both endpoints, so StudyReportData, although taken from getStudyReport, fits
 * the data of getMonthReport as well.
 */
const report = enveloped(studyReport);
export const reportAnswers = { getStudyReport: report, getMonthReport: report };
export type ReportAnswers = Answers<typeof reportAnswers>;
export type StudyReportData = NonNullable<ReportAnswers['getStudyReport']['data']>;
