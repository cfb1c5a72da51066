import { useGetRandomQuestionCountsQuery } from '../../api/profileApi';
import { unsavedAnswers } from '../../api/quizApi';
import { useRetry } from '../../core/requests/useRetry';
import { hasTornName } from '../../questions/questionSets';
import { useAskAgain } from '../../questions/useAskAgain';
import { askedOf, type StatusFilters } from './statusFilters';
import type { StatusPool } from './statusPools';

/** True while the service hasn't got all answers that may have filled a pool: its 0 is then no news. */
export const awaitsAnswers = ({ key }: StatusPool): boolean =>
  [...unsavedAnswers().values()].some(({ isCorrect }) => key === (isCorrect ? 'correct' : 'wrong'));

export interface PoolCount {
  /** Undefined while it isn't known. */
  count?: number;
  /** A newer one is on its way. */
  isOld: boolean;
}

/** How many questions each pool has for these filters, and how many weak ones were mastered lately. */
export function useStatusCounts(userId: string, filters: StatusFilters) {
  const query = useGetRandomQuestionCountsQuery({ userId, ...askedOf(filters) }, { skip: !userId });
  useAskAgain(query);
  useRetry(query);
  const { data, currentData, isFetching, isError } = query;
  // Those of the last filters stay until the new ones are there, but not beyond a failure.
  const last = isFetching ? data : currentData;
  const counts = hasTornName(filters.subjects) ? undefined : last?.data;

  function countOf(pool: StatusPool): PoolCount | undefined {
    if (!userId) return undefined;
    const count = counts?.[pool.key];
    // An old 0 doesn't say that there are no questions by now.
    const isKnown = count !== 0 || !(isError || awaitsAnswers(pool));
    return { count: isKnown ? count : undefined, isOld: isFetching };
  }
  return { countOf, mastered: counts?.weakGraduatedWeek ?? 0 };
}
