import { scope } from '../../src/api/shapes/common';
import type { ReportBucket, ReportPeriod, ReportSubject } from '../../src/api/shapes/study';
import { percentOf } from '../../src/core/percent';
import type { Bank } from '../bank';
import { DAY_MS, dayNumber, dayOf, streakUpTo } from '../days';
import { sumOf } from '../figures';
import { groupBy } from '../../src/core/groupBy';
import type { ExamRecords, User } from '../state';
import { activityIn, type Activity } from './activity';
import type { Answer } from './answers';
import { bucketAt, periodOf, type Period } from './calendar';
import { dailyPractice, rightIn } from './daily';
import { averageAccuracy } from './savedTests';
import { timelineOf } from './timeline';

interface Asked {
  bank: Bank;
  user: User;
  records: ExamRecords;
  period: ReportPeriod;
  date: string;
  now: number;
}

export function studyReport({ bank, user, records, period, date, now }: Asked) {
  const { tzOffset } = user;
  const current = periodOf(period, date, tzOffset);
  const activity = activityIn(current, bank, user, records);
  const before = activityIn(periodOf(period, date, tzOffset, 1), bank, user, records);
  const [questions, questionsBefore] = [byQuestion(activity.answers), byQuestion(before.answers)];
  const unique = uniqueOf(questions);
  const { wrong: _, ...uniqueBefore } = uniqueOf(questionsBefore);
  const quizzes = dailyPractice(activity.answers);
  const buckets = fillBuckets(current, activity);
  const revisedOrRead = new Set(
    [...activity.revisions, ...activity.studied].map(({ at }) => bucketAt(current, Date.parse(at))),
  );
  const isActive = ({ attempted, tests, focusSeconds }: ReportBucket, index: number) =>
    attempted + tests + focusSeconds > 0 || revisedOrRead.has(index);

  return {
    summary: {
      ...marksOf(questions),
      topicsStudied: new Set(activity.studied.map(({ place }) => place)).size,
      revisionsDone: activity.revisions.length,
      activeBuckets: buckets.filter(isActive).length,
      totalBuckets: buckets.length,
      focus: { seconds: sumOf(activity.focus, ({ seconds }) => seconds) },
      unique: { ...unique, repeats: activity.answers.length - unique.attempted },
      tests: {
        count: activity.tests.length,
        avgAccuracy: averageAccuracy(activity.tests),
        bestPercent: Math.round(Math.max(0, ...activity.tests.map(({ accuracy }) => accuracy))),
      },
      dailyQuiz: {
        sessions: quizzes.length,
        correct: sumOf(quizzes, rightIn),
        attempted: sumOf(quizzes, ({ last }) => last.size),
      },
    },
    buckets,
    previous: {
      attempted: before.answers.length,
      accuracy: marksOf(questionsBefore).accuracy,
      focusSeconds: sumOf(before.focus, ({ seconds }) => seconds),
      tests: before.tests.length,
      unique: uniqueBefore,
    },
    subjects: subjectsOf(bank, questions),
    subjectsPrevious: subjectsOf(bank, questionsBefore),
    timeline: timelineOf(bank, activity),
    streak: streakOf(records.answers, tzOffset, now),
    days: period === 'year' ? daysOf(activity.answers, tzOffset) : [],
  };
}

/** The answers to one question. */
interface Tally {
  questionId: string;
  attempted: number;
  correct: number;
}

/** Everything else is worked out from these: there may be tens of thousands of answers. */
function byQuestion(answers: Answer[]): Tally[] {
  const tallies = new Map<string, Tally>();
  for (const { questionId, isCorrect } of answers) {
    const tally = tallies.get(questionId) ?? { questionId, attempted: 0, correct: 0 };
    if (tally.attempted === 0) tallies.set(questionId, tally);
    tally.attempted += 1;
    if (isCorrect) tally.correct += 1;
  }
  return [...tallies.values()];
}

const marks = (attempted: number, correct: number) => ({
  attempted,
  correct,
  wrong: attempted - correct,
  accuracy: percentOf(correct, attempted),
});

const marksOf = (questions: Tally[]) =>
  marks(
    sumOf(questions, ({ attempted }) => attempted),
    sumOf(questions, ({ correct }) => correct),
  );

/** Each question once; right when it was answered right at least once. */
const uniqueOf = (questions: Tally[]) =>
  marks(questions.length, questions.filter(({ correct }) => correct > 0).length);

function fillBuckets(period: Period, activity: Activity): ReportBucket[] {
  const answers = groupBy(activity.answers, ({ at }) => bucketAt(period, at));
  const tests = groupBy(activity.tests, ({ createdAt }) => bucketAt(period, Date.parse(createdAt)));
  const focus = groupBy(activity.focus, ({ at }) => bucketAt(period, at));

  return period.buckets.map(({ key }, index) => {
    const questions = byQuestion(answers.get(index) ?? []);
    const { attempted, correct, wrong } = marksOf(questions);
    const unique = uniqueOf(questions);
    const ownTests = tests.get(index) ?? [];
    return {
      key,
      attempted,
      correct,
      wrong,
      uniqueAttempted: unique.attempted,
      uniqueCorrect: unique.correct,
      uniqueWrong: unique.wrong,
      tests: ownTests.length,
      testCorrect: sumOf(ownTests, ({ correctCount }) => correctCount),
      testWrong: sumOf(ownTests, ({ wrongCount }) => wrongCount),
      testAvgAccuracy: averageAccuracy(ownTests),
      focusSeconds: sumOf(focus.get(index) ?? [], ({ seconds }) => seconds),
    };
  });
}

/** The most practised first. */
function subjectsOf(bank: Bank, questions: Tally[]): ReportSubject[] {
  const rows = scope.options.flatMap((type) => {
    const subjects = groupBy(questions, ({ questionId }) => {
      const unit = bank.questionById.get(questionId)?.unit;
      return unit?.scope === type ? unit.place.mainTopic : undefined;
    });
    return [...subjects].map(([name, own]) => {
      const { attempted, correct, accuracy } = marksOf(own);
      const unique = uniqueOf(own);
      return {
        type,
        name,
        attempted,
        correct,
        accuracy,
        uniqueAttempted: unique.attempted,
        uniqueCorrect: unique.correct,
        uniqueAccuracy: unique.accuracy,
      };
    });
  });
  return rows.sort((a, b) => b.attempted - a.attempted);
}

function streakOf(answers: Answer[], tzOffset: number, now: number) {
  const today = dayNumber(now, tzOffset);
  const active = new Set(answers.map(({ at }) => dayNumber(at, tzOffset)));
  return {
    current: streakUpTo(today, (day) => active.has(day)),
    activeDaysLast90: [...active].filter((day) => day > today - 90 && day <= today).length,
  };
}

const daysOf = (answers: Answer[], tzOffset: number) =>
  [...groupBy(answers, ({ at }) => dayNumber(at, tzOffset))]
    .sort(([a], [b]) => a - b)
    .map(([day, own]) => ({
      date: dayOf(day * DAY_MS),
      count: own.length,
      uniqueCount: new Set(own.map(({ questionId }) => questionId)).size,
    }));
