import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useRetry } from '../../../core/requests/useRetry';
import { createPagedRows, type PagedRows, type PagedState, type ShownSource } from './pagedRows';

export interface PagedList<Row> extends PagedState<Row> {
  list: PagedRows<Row>;
}

/**
 * The list that a key names: its user, exam, filters and order. Another key begins another list, so
 * that a late answer for the old one reaches nobody. It is loaded anew whenever its screen is back in
 * front, and with each new number of `changes` at the service.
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
  // Until then, these rows can't be removed.
  const isInDoubt = state.unsure.size > 0;
  useRetry({
    isError: isFocused && !loading && (isInDoubt || failure !== null),
    refetch: isInDoubt ? list.refresh : list.retry,
  });
  return { ...state, list };
}
