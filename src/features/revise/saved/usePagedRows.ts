import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useRetry } from '../../../core/requests/useRetry';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { createPagedRows, type PagedRows, type PagedState, type ShownSource } from './pagedRows';
import { useReturnedRows } from './useReturnedRows';

export interface PagedList<Row> extends PagedState<Row> {
  list: PagedRows<Row>;
  /** Call this after a failed removal, which may have arrived all the same. */
  bringBack: (ids: readonly string[]) => void;
}

/**
 * A long list, loaded page by page. `key` names its user, exam, filters and order: a new key starts a new list, which
 * late answers for the old one can't reach. The list is reloaded whenever its screen is focused or `changes` differs.
 */
export function usePagedRows<Row>(
  key: string,
  source: ShownSource<Row>,
  changes = 0,
): PagedList<Row> {
  const [held, setHeld] = useState(() => ({ key, list: createPagedRows(source) }));
  if (held.key !== key) setHeld({ key, list: createPagedRows(source) });
  const { list } = held;
  const state = useSyncExternalStore(list.subscribe, list.snapshot, list.snapshot);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    list.open();
    return list.leave;
  }, [list, isFocused, changes]);

  const { loading, failure } = state;
  // Rows that may be gone can't be removed before a reload succeeds, so that is retried, too.
  const isInDoubt = state.maybeGone.size > 0;
  useRetry({
    isError: isFocused && !loading && (isInDoubt || failure !== null),
    refetch: isInDoubt ? list.refresh : list.retry,
  });
  const { rows, putLast } = useReturnedRows(state.rows, source.idOf, key);
  const { bringBack } = useStableCallbacks({
    bringBack(ids: readonly string[]) {
      putLast(ids);
      list.recheck(ids);
    },
  });
  return { ...state, rows, list, bringBack };
}
