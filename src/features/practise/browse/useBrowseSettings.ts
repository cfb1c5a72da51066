import { useState } from 'react';
import { kv, trySet, tryStore } from '../../../core/kv';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { StoredKey } from '../../../core/storedKeys';
import { DEFAULT_BROWSE_FILTERS, PERF_SORTS, type BrowseFilterState } from './browseFilters';
import { CARD_LENSES } from './lenses';

const SORT_KEY = 'pl_browse_sort';
const LENS_KEY = 'pl_browse_lens';
const VIEW_KEY = 'pl_browse_view';

/** The first one is the default. */
const VIEWS = ['cards', 'chart'] as const;

function readOneOf<Value extends string>(key: StoredKey, values: readonly Value[]): Value {
  const stored = tryStore(() => kv.getString(key));
  return values.find((value) => value === stored) ?? values[0]!;
}

/**
 * The filters and the view of a level. Sort, colours and view are stored, for both scopes and all users;
 * the other filters end with the session.
 */
export function useBrowseSettings() {
  const [filters, setFilters] = useState<BrowseFilterState>(() => ({
    ...DEFAULT_BROWSE_FILTERS,
    perfSort: readOneOf(SORT_KEY, PERF_SORTS),
    cardLens: readOneOf(LENS_KEY, CARD_LENSES),
  }));
  const [view, setView] = useState(() => readOneOf(VIEW_KEY, VIEWS));

  const user = useCurrentUserId();
  const [filteredBy, setFilteredBy] = useState(user);
  if (filteredBy !== user) {
    setFilteredBy(user);
    setFilters((held) => ({ ...held, filter: 'all', modeFilter: 'all' }));
  }

  function change(part: Partial<BrowseFilterState>) {
    if (part.perfSort) trySet(SORT_KEY, part.perfSort);
    if (part.cardLens) trySet(LENS_KEY, part.cardLens);
    setFilters((held) => ({ ...held, ...part }));
  }

  function toggleView() {
    const next = view === 'cards' ? 'chart' : 'cards';
    trySet(VIEW_KEY, next);
    setView(next);
  }

  /** Not stored: the next start has the user's own choice again. */
  const showCards = () => setView('cards');

  return { filters, change, view, toggleView, showCards };
}
