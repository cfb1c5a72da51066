import { readSnapshotOf } from './querySnapshots';

interface Query<Data> {
  currentData?: Data;
  error?: unknown;
  endpointName?: string;
  originalArgs?: unknown;
}

/** The request cache drops an answer a minute after its screen is left. If refetching fails, the snapshot is shown. */
export function useAnswerOrSnapshot<Data>(query: Query<Data>): Data | undefined {
  'use memo'; // A new copy at each render would redraw charts.
  const { currentData, endpointName = '', originalArgs } = query;
  const isLost = currentData === undefined && query.error !== undefined;
  const kept = isLost ? readSnapshotOf<Data>(endpointName, originalArgs) : null;
  return currentData ?? kept ?? undefined;
}
