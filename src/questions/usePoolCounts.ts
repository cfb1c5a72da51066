import { useGetRandomQuestionCountsQuery } from '../api/profileApi';
import { unsavedAnswers } from '../api/questionsApi';
import type { QuestionFilters, RandomQuestionsAsked } from '../api/shapes/profile';

/** Questions in the same state, such as all whose last answer was wrong. */
export type Pool = RandomQuestionsAsked['questionType'];

/** True while unsent answers may belong to a pool: if the service counts 0 in it, that may be outdated. */
export const hasUnsentAnswersFor = (pool: Pool): boolean =>
  [...unsavedAnswers().values()].some(
    ({ isCorrect }) => pool === (isCorrect ? 'correct' : 'wrong'),
  );

export interface PoolCount {
  /** Undefined while it isn't known. */
  count?: number;
  /** True while a newer count is being fetched. */
  isOld: boolean;
}

/**
 * How many questions each pool has for these filters, and how many weak ones were mastered this week.
 * `areFiltersUnderstood`: false where the service would misread the filters.
 */
export function usePoolCounts(
  userId: string,
  filters: QuestionFilters = {},
  areFiltersUnderstood = true,
) {
  const query = useGetRandomQuestionCountsQuery({ userId, ...filters }, { skip: !userId });
  const { data, currentData, isFetching, isError } = query;
  // The last filters' counts stay until the new ones arrive, but not after a failure.
  const last = isFetching ? data : currentData;
  const counts = areFiltersUnderstood ? last?.data : undefined;

  /** Undefined for a guest. */
  function countOf(pool: Pool): PoolCount | undefined {
    if (!userId) return undefined;
    const count = counts?.[pool];
    // A 0 that may be outdated would hide the questions that there are by now.
    const isKnown = count !== 0 || !(isError || hasUnsentAnswersFor(pool));
    return { count: isKnown ? count : undefined, isOld: isFetching };
  }
  return { countOf, mastered: counts?.weakGraduatedWeek ?? 0 };
}
