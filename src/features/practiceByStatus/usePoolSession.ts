/*
 * Fetches up to SET_SIZE questions of a pool for the signed-in user and passes the answer to
 * openSet. useDeck joins the two steps and holds in `running` the pool and mode being fetched,
 * from which loadingOf derives the mark on a card's button.
 */
import { useLazyGetRandomQuestionsQuery } from '../../api/profileApi';
import { userId } from '../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../core/session/useHeldUser';
import { hasTornName, openSet } from '../../questions/questionSets';
import { useDeck, type DeckMode } from '../../questions/useDeck';
import type { ShowToast } from '../../ui/Toast';
import { askedOf, type StatusFilters } from './statusFilters';
import { dealtMeta, emptyText, filtersOf, SET_SIZE, type StatusPool } from './statusPools';
import { awaitsAnswers } from './useStatusCounts';

/** Deals questions of a pool and opens them. */
export function usePoolSession(filters: StatusFilters, showToast: ShowToast) {
  const [getQuestions] = useLazyGetRandomQuestionsQuery();
  const user = userId(useHeldUser());
  const dataName = useDataName();

  const { start, running } = useDeck(
    (pool: StatusPool, _mode: DeckMode) =>
      getQuestions({
        userId: user,
        questionType: pool.key,
        limit: SET_SIZE,
        ...askedOf(filtersOf(pool, filters)),
      }),
    (answer, pool, mode) => {
      const deck = { title: pool.title, dataName, meta: dealtMeta(pool, mode) };
      const outcome = openSet(mode, answer, deck);
      // An empty set is reported as empty only if that is certain. With a wrong answer still
      // unsaved, the pool with the key 'wrong' may be about to fill, so the user sees the loading
      // error instead.
      if (outcome === 'none' && !awaitsAnswers(pool) && !hasTornName(filters.subjects)) {
        showToast(emptyText(pool, filters));
      } else if (outcome !== 'opened') {
        showToast('Failed to load questions', 'error');
      }
    },
  );

  return {
    startPoolSession(pool: StatusPool, mode: DeckMode) {
      // Without a user id no request is sent, only the hint to log in.
      if (user) void start(pool, mode);
      else showToast('Please login first', 'error');
    },
    /** As what questions of a pool are being fetched. */
    loadingOf: (pool: StatusPool): DeckMode[] => (running?.[0] === pool ? [running[1]] : []),
  };
}
