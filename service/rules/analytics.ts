import type {
  HierarchicalAnalyticsRow,
  PerformerRow,
  SavedTest,
} from '../../src/api/shapes/profile';
import type { Scope } from '../../src/api/shapes/common';
import { percentOf } from '../../src/core/percent';
import { mainsOf, type Bank, type Unit } from '../bank';
import { iso } from '../days';
import { meanOf, sumOf } from '../figures';
import { newestFirst } from '../items';
import type { ExamRecords } from '../state';
import { isDue } from './answers';

/** A subject, a topic or a subtopic, with all the subtopics it holds. */
interface SyllabusItem {
  scope: Scope;
  mainTopic: string;
  topic?: string;
  unit?: Unit;
  units: Unit[];
}

export type Level = 'subjects' | 'topics' | 'subtopics';

export const itemsOf = (bank: Bank, level: Level): SyllabusItem[] =>
  mainsOf(bank).flatMap(({ scope, mainTopic, topics }): SyllabusItem[] => {
    const main = { scope, mainTopic };
    const units = bank.units.filter(
      (unit) => unit.scope === scope && unit.place.mainTopic === mainTopic,
    );
    switch (level) {
      case 'subjects':
        return [{ ...main, units }];
      case 'topics':
        return topics.map(({ topicTitle: topic }) => ({
          ...main,
          topic,
          units: units.filter(({ place }) => place.topic === topic),
        }));
      case 'subtopics':
        return units.map((unit) => ({ ...main, topic: unit.place.topic, unit, units: [unit] }));
    }
  });

interface Tally {
  totalQuestions: number;
  attempted: number;
  correct: number;
  clean: number;
  due: number;
  nextReviewAt: number;
}

function tally({ units }: SyllabusItem, records: ExamRecords, now: number): Tally {
  const sum = { totalQuestions: 0, attempted: 0, correct: 0, clean: 0, due: 0 };
  let nextReviewAt = Infinity;
  for (const { question } of units.flatMap(({ questions }) => questions)) {
    sum.totalQuestions += 1;
    const record = records.questions[question._id];
    if (!record) continue;
    sum.attempted += 1;
    if (record.last.isCorrect) sum.correct += 1;
    if (record.last.isCorrect && record.firstWasClean) sum.clean += 1;
    if (isDue(record, now)) sum.due += 1;
    nextReviewAt = Math.min(nextReviewAt, record.review?.nextReviewAt ?? Infinity);
  }
  return { ...sum, nextReviewAt };
}

/** The item's tests, the newest first: those all of whose questions belong to it. */
type TestsOf = (item: SyllabusItem) => SavedTest[];

function createTestFinder(bank: Bank, { tests }: ExamRecords): TestsOf {
  const byUnits = [...tests]
    .sort(newestFirst)
    .map((test) => ({
      test,
      units: new Set(
        test.questionResults.map(({ questionId }) => bank.questionById.get(questionId)?.unit),
      ),
    }))
    .filter(({ units }) => units.size > 0);
  return (item) => {
    const own = new Set<Unit | undefined>(item.units);
    return byUnits
      .filter(({ units }) => [...units].every((unit) => own.has(unit)))
      .map(({ test }) => test);
  };
}

export function analyticsRows(
  bank: Bank,
  records: ExamRecords,
  items: SyllabusItem[],
  now: number,
): HierarchicalAnalyticsRow[] {
  const testsOf = createTestFinder(bank, records);
  return items.map((item) => {
    const { nextReviewAt, ...sums } = tally(item, records, now);
    const tests = testsOf(item);
    const last = tests[0];
    return {
      ...titlesOf(item),
      ...sums,
      wrong: sums.attempted - sums.correct,
      unattempted: sums.totalQuestions - sums.attempted,
      accuracy: percentOf(sums.correct, sums.attempted),
      tested: tests.length,
      ...(nextReviewAt < Infinity && { nextReviewAt: iso(nextReviewAt) }),
      ...(last && {
        lastTest: {
          totalQuestions: last.totalQuestions,
          unattemptedCount: last.unattemptedCount,
          correctCount: last.correctCount,
          percentageScore: last.percentageScore,
          createdAt: last.createdAt,
        },
      }),
      ...(!item.unit && { testSummary: summarizeTests(item, testsOf) }),
    };
  });
}

function titlesOf({ scope, mainTopic, topic, unit }: SyllabusItem) {
  const titles = { type: scope, mainTopic, collectionName: mainTopic };
  if (unit) return { ...titles, subTopic: unit.place.subTopic, subTopicId: unit.place.subTopicId };
  return topic === undefined ? { ...titles, subject: mainTopic } : { ...titles, topicName: topic };
}

/** Of the last test of each subtopic. */
function summarizeTests({ units, ...item }: SyllabusItem, testsOf: TestsOf) {
  const last = units
    .flatMap((unit) => testsOf({ ...item, unit, units: [unit] })[0] ?? [])
    .sort(newestFirst);
  const latest = last[0];
  if (!latest) return undefined;
  const isComplete = (test: SavedTest) => 2 * test.unattemptedCount <= test.totalQuestions;
  const complete = last.filter(isComplete);
  const correct = sumOf(last, ({ correctCount }) => correctCount);
  const unattempted = sumOf(last, ({ unattemptedCount }) => unattemptedCount);
  const questions = sumOf(last, ({ totalQuestions }) => totalQuestions);
  return {
    chapters: units.length,
    tested: last.length,
    latestScore: latest.percentageScore,
    incomplete: last.length - complete.length,
    correct,
    wrong: questions - correct - unattempted,
    unattempted,
    questions,
    avgScore: complete.length ? meanOf(complete, (test) => test.percentageScore) : null,
    latestAt: latest.createdAt,
    latestComplete: isComplete(latest),
  };
}

export function performerRows(
  records: ExamRecords,
  items: SyllabusItem[],
  sortBy: 'accuracy' | 'solved',
  order: 'asc' | 'desc',
): PerformerRow[] {
  const valueOf = (row: PerformerRow) =>
    sortBy === 'accuracy' ? row.accuracy : row.totalAttempted;
  const direction = order === 'asc' ? 1 : -1;
  return items
    .map((item): PerformerRow => {
      const { totalQuestions, attempted, correct } = tally(item, records, 0);
      return {
        type: item.scope,
        mainTopic: item.mainTopic,
        collectionName: item.mainTopic,
        ...(item.topic !== undefined && { topic: item.topic }),
        ...(item.unit && {
          subTopic: item.unit.place.subTopic,
          subTopicId: item.unit.place.subTopicId,
        }),
        accuracy: percentOf(correct, attempted),
        totalAttempted: attempted,
        totalCorrect: correct,
        totalQuestions,
        unattempted: totalQuestions - attempted,
      };
    })
    .sort((a, b) => {
      // Nothing can be said of items without answers, so they come last in either order.
      const isUntouched = Number(a.totalAttempted === 0) - Number(b.totalAttempted === 0);
      return isUntouched || direction * (valueOf(a) - valueOf(b));
    });
}
