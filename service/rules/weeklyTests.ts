import type { SavedTest } from '../../src/api/shapes/profile';
import type { WeeklyVariant } from '../../src/api/shapes/weekly';
import { newId } from '../ids';
import { roundTo } from '../paging';
import type { User } from '../state';
import { resultOf, weekLabel, type SubmittedPaper } from './weekly';

/** What a submitted paper is called in the list of tests. */
const PAPER_NAMES: Record<WeeklyVariant, string> = {
  easy: 'Retention Test',
  hard: 'Recovery Test',
  fresh: 'New Ground',
};

/** The results page compares a paper with the last one of its kind, which it finds among the tests. */
export function asTest(
  paper: SubmittedPaper,
  { _id: userId, selectedExam }: User['profile'],
): SavedTest {
  const { score, maxScore, totalQuestions, correctCount, wrongCount, totalTimeMs } =
    resultOf(paper);
  return {
    _id: newId(),
    createdAt: paper.submittedAt,
    userId,
    subTopicId: `weekly-${paper.variant}`,
    collectionName: 'Weekly Test',
    mainTopic: 'Weekly Test',
    topic: PAPER_NAMES[paper.variant],
    subTopic: weekLabel(paper.weekIndex),
    type: 'subject',
    exam: selectedExam?.exam ?? '',
    isPyq: false,
    isRandom: false,
    referrer: 'weekly',
    totalQuestions,
    correctCount,
    wrongCount,
    unattemptedCount: totalQuestions - correctCount - wrongCount,
    totalTimeMs,
    accuracy: roundTo((100 * correctCount) / totalQuestions, 2),
    percentageScore: roundTo((100 * score) / maxScore, 2),
    score,
    maxScore,
    testStartTime: paper.testStartTime,
    testEndTime: paper.testEndTime,
    questionResults: paper.questionResults,
  };
}
