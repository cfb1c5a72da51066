/*
 * Deals random questions from a pool with the current filters, and explains by toast when nothing
 * could be opened. Without a signed-in user no request is started.
 */
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { DeckMode } from '../../../questions/useDeck';
import { useRandomSets } from '../../../questions/useRandomSets';
import type { ShowToast } from '../../../ui/Toast';
import { paramsOf, type StatusFilters } from './statusFilters';
import { emptyText, filtersOf, type StatusPool } from './statusPools';

/** Deals questions of a pool and opens them. */
export function usePoolSession(filters: StatusFilters, showToast: ShowToast) {
  const isSignedIn = useCurrentUserId() !== '';
  const { start, loadingOf } = useRandomSets<StatusPool>({
    // The subjects are emptied here because they are handed over on their own below. Filters that
    // don't apply to the pool are reset first.
    filtersOf: (pool) => paramsOf({ ...filtersOf(pool, filters), subjects: [] }),
    subjects: filters.subjects,
    onNone(pool, outcome) {
      if (outcome === 'none') showToast(emptyText(pool, filters));
      else showToast('Failed to load questions', 'error');
    },
  });

  return {
    startPoolSession(pool: StatusPool, mode: DeckMode) {
      if (isSignedIn) void start(pool, mode);
      else showToast('Please login first', 'error');
    },
    loadingOf,
  };
}
