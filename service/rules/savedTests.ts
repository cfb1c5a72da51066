import type { SavedTest } from '../../src/api/shapes/profile';
import type { WeeklyVariant } from '../../src/api/shapes/weekly';
import { percentOf } from '../../src/core/percent';
import { meanOf } from '../figures';
import { newId } from '../ids';
import type { User } from '../state';
import { resultOf, weekLabel, type SubmittedPaper } from './weekly';

/** What a submitted paper is called in the list of tests. */
const PAPER_NAMES: Record<WeeklyVariant, string> = {
  easy: 'Retention Test',
  hard: 'Recovery Test',
  fresh: 'New Ground',
};

type About = Pick<
  SavedTest,
  'subTopicId' | 'collectionName' | 'mainTopic' | 'topic' | 'subTopic' | 'type' | 'referrer'
>;

/** A finished test with its marks, as the list of tests holds it. */
export function savedTest(
  { _id: userId, selectedExam }: User['profile'],
  about: About,
  taken: Omit<SubmittedPaper, 'variant' | 'weekIndex'>,
): SavedTest {
  const { score, maxScore, totalQuestions, correctCount, wrongCount, totalTimeMs } =
    resultOf(taken);
  return {
    ...about,
    _id: newId(),
    createdAt: taken.submittedAt,
    userId,
    exam: selectedExam?.exam ?? '',
    isPyq: false,
    isRandom: false,
    totalQuestions,
    correctCount,
    wrongCount,
    unattemptedCount: totalQuestions - correctCount - wrongCount,
    totalTimeMs,
    accuracy: percentOf(correctCount, totalQuestions, 2),
    percentageScore: percentOf(score, maxScore, 2),
    score,
    maxScore,
    testStartTime: taken.testStartTime,
    testEndTime: taken.testEndTime,
    questionResults: taken.questionResults,
  };
}

/**
 * The results page compares a paper with the last one of its kind, which it finds among the tests.
 * `fromPrimary`: how many of its questions are what its name says.
 */
export function savedPaper(profile: User['profile'], paper: SubmittedPaper, fromPrimary: number) {
  const { variant, weekIndex, questionResults } = paper;
  const isFilledUp = fromPrimary < questionResults.length;
  const newPart = isFilledUp ? `, ${fromPrimary ? 'with new questions' : 'new questions'}` : '';
  const about = {
    subTopicId: `weekly-${variant}`,
    collectionName: 'Weekly Test',
    mainTopic: 'Weekly Test',
    topic: PAPER_NAMES[variant],
    subTopic: `${weekLabel(weekIndex)}${newPart}`,
    type: 'subject' as const,
    referrer: 'weekly',
  };
  return savedTest(profile, about, paper);
}

export const averageAccuracy = (tests: SavedTest[]) => meanOf(tests, ({ accuracy }) => accuracy);
