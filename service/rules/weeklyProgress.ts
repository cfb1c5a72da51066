import type { WeeklyVariant } from '../../src/api/shapes/weekly';
import { percentOf } from '../../src/core/percent';
import type { Bank } from '../bank';
import { streakUpTo } from '../days';
import { countRight, meanOf, sumOf } from '../figures';
import { groupBy } from '../../src/core/groupBy';
import type { ExamRecords } from '../state';
import { resultOf, variants, weekLabel, type SubmittedPaper } from './weekly';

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
  const totalCorrect = sumOf(shown, ({ correctCount }) => correctCount);
  const totalQuestions = sumOf(shown, (result) => result.totalQuestions);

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
      overallAccuracy: percentOf(totalCorrect, totalQuestions),
      totalCorrect,
      totalQuestions,
      streak: streakUpTo(thisWeek, (week) => weeksTaken.has(week)),
      totalTimeMs: sumOf(shown, ({ totalTimeMs }) => totalTimeMs),
    },
  };
}

function describeVariant(results: Result[], variant: WeeklyVariant) {
  const own = results.filter(({ paper }) => paper.variant === variant);
  const accuracies = own.map(({ accuracy }) => accuracy);
  const last = accuracies.at(-1) ?? 0;
  return {
    attempts: own.length,
    // Of the exact ones: rounded twice, it can be a percent off.
    avgAccuracy: meanOf(own, ({ correctCount, totalQuestions }) =>
      totalQuestions ? (100 * correctCount) / totalQuestions : 0,
    ),
    bestAccuracy: Math.max(0, ...accuracies),
    lastAccuracy: last,
    trend: last - (accuracies.at(-2) ?? last),
  };
}

/** The best first. One of which no question was answered is neither good nor bad. */
function subjectsOf(bank: Bank, results: Result[]) {
  const subjects = groupBy(
    results.flatMap(({ paper }) => paper.questionResults),
    ({ questionId }) => bank.questionById.get(questionId)?.unit.place.mainTopic,
  );
  return [...subjects]
    .filter(([, own]) => own.some(({ isUnattempted }) => !isUnattempted))
    .map(([mainTopic, own]) => ({
      mainTopic,
      accuracy: percentOf(countRight(own), own.length),
    }))
    .sort((a, b) => b.accuracy - a.accuracy);
}
