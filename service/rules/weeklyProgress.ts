import type { WeeklyVariant } from '../../src/api/shapes/weekly';
import type { Bank } from '../bank';
import { percentOf } from '../paging';
import type { ExamRecords } from '../state';
import { resultOf, variants, weekLabel, type SubmittedPaper } from './weekly';

const sumOf = (papers: Result[], field: 'correctCount' | 'totalQuestions' | 'totalTimeMs') =>
  papers.reduce((sum, paper) => sum + paper[field], 0);

type Result = ReturnType<typeof resultOf> & { paper: SubmittedPaper };

/** The last `weeks` weeks, the running one included. */
export function weeklyProgress(bank: Bank, records: ExamRecords, thisWeek: number, weeks: number) {
  const submitted = Object.values(records.weeklyPapers)
    .flatMap(({ submission }) => (submission ? [submission] : []))
    .map((paper): Result => ({ ...resultOf(paper), paper }))
    .sort((a, b) => a.paper.weekIndex - b.paper.weekIndex);
  const first = thisWeek - weeks + 1;
  const shown = submitted.filter(({ paper }) => paper.weekIndex >= first);
  const weeksTaken = new Set(submitted.map(({ paper }) => paper.weekIndex));

  return {
    weeks,
    series: Array.from({ length: weeks }, (_, index) => {
      const weekIndex = first + index;
      const taken = shown.filter(({ paper }) => paper.weekIndex === weekIndex);
      return {
        weekIndex,
        weekLabel: weekLabel(weekIndex),
        attempted: taken.length,
        ...Object.fromEntries(taken.map(({ paper, accuracy }) => [paper.variant, { accuracy }])),
      };
    }),
    subjects: subjectsOf(bank, shown),
    perVariant: Object.fromEntries(
      variants.map((variant) => [variant, describeVariant(shown, variant)]),
    ),
    totals: {
      testsCompleted: shown.length,
      weeksParticipated: new Set(shown.map(({ paper }) => paper.weekIndex)).size,
      overallAccuracy: percentOf(sumOf(shown, 'correctCount'), sumOf(shown, 'totalQuestions')),
      totalCorrect: sumOf(shown, 'correctCount'),
      totalQuestions: sumOf(shown, 'totalQuestions'),
      streak: streakOf(weeksTaken, thisWeek),
      totalTimeMs: sumOf(shown, 'totalTimeMs'),
    },
  };
}

function describeVariant(results: Result[], variant: WeeklyVariant) {
  const accuracies = results
    .filter(({ paper }) => paper.variant === variant)
    .map(({ accuracy }) => accuracy);
  const total = accuracies.reduce((sum, accuracy) => sum + accuracy, 0);
  const last = accuracies.at(-1) ?? 0;
  return {
    attempts: accuracies.length,
    avgAccuracy: Math.round(total / Math.max(1, accuracies.length)),
    bestAccuracy: Math.max(0, ...accuracies),
    lastAccuracy: last,
    trend: last - (accuracies.at(-2) ?? last),
  };
}

/** The best first. */
function subjectsOf(bank: Bank, results: Result[]) {
  const subjects = new Map<string, boolean[]>();
  for (const { questionId, isCorrect } of results.flatMap(({ paper }) => paper.questionResults)) {
    const mainTopic = bank.questionById.get(questionId)?.unit.place.mainTopic;
    if (!mainTopic) continue;
    subjects.set(mainTopic, [...(subjects.get(mainTopic) ?? []), isCorrect]);
  }
  return [...subjects]
    .map(([mainTopic, marks]) => ({
      mainTopic,
      accuracy: percentOf(marks.filter(Boolean).length, marks.length),
    }))
    .sort((a, b) => b.accuracy - a.accuracy);
}

/** Weeks in a row with a paper, up to this week or the last. */
function streakOf(taken: Set<number>, thisWeek: number): number {
  let week = taken.has(thisWeek) ? thisWeek : thisWeek - 1;
  let count = 0;
  for (; taken.has(week); week -= 1) count += 1;
  return count;
}
