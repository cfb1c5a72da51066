import { readSnapshotOf } from './querySnapshots';

interface Asked<Data> {
  currentData?: Data;
  error?: unknown;
  endpointName?: string;
  originalArgs?: unknown;
}

/** Out of sight, the cache forgets an answer after a minute. Where it can't be had again, the phone's copy will do. */
export function useKeptAnswer<Data>(query: Asked<Data>): Data | undefined {
  'use memo'; // Another copy at each drawing would have charts drawn again.
  const { currentData, endpointName = '', originalArgs } = query;
  const isLost = currentData === undefined && query.error !== undefined;
  const kept = isLost ? readSnapshotOf<Data>(endpointName, originalArgs) : null;
  return currentData ?? kept ?? undefined;
}
