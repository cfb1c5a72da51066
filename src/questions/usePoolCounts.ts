import { useGetRandomQuestionCountsQuery } from '../api/profileApi';
import { unsavedAnswers } from '../api/questionsApi';
import type { QuestionFilters, RandomQuestionsAsked } from '../api/shapes/profile';

/** What has become of the questions in it. */
export type Pool = RandomQuestionsAsked['questionType'];

/** True while the service hasn't got all answers that may have filled a pool: its 0 is then no news. */
export const awaitsAnswers = (pool: Pool): boolean =>
  [...unsavedAnswers().values()].some(
    ({ isCorrect }) => pool === (isCorrect ? 'correct' : 'wrong'),
  );

export interface PoolCount {
  /** Undefined while it isn't known. */
  count?: number;
  /** A newer one is on its way. */
  isOld: boolean;
}

/**
 * How many questions each pool has for these filters, and how many weak ones were mastered lately.
 * `isTold`: false where the service takes the filters for something else.
 */
export function usePoolCounts(userId: string, filters: QuestionFilters = {}, isTold = true) {
  const query = useGetRandomQuestionCountsQuery({ userId, ...filters }, { skip: !userId });
  const { data, currentData, isFetching, isError } = query;
  // Those of the last filters stay until the new ones are there, but not beyond a failure.
  const last = isFetching ? data : currentData;
  const counts = isTold ? last?.data : undefined;

  /** Absent for a guest. */
  function countOf(pool: Pool): PoolCount | undefined {
    if (!userId) return undefined;
    const count = counts?.[pool];
    // An old 0 doesn't say that there are no questions by now.
    const isKnown = count !== 0 || !(isError || awaitsAnswers(pool));
    return { count: isKnown ? count : undefined, isOld: isFetching };
  }
  return { countOf, mastered: counts?.weakGraduatedWeek ?? 0 };
}
