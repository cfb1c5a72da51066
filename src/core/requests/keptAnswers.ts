import type { QueryCacheKey } from '@reduxjs/toolkit/query';
import { confirmOnline } from '../offline/connectivity';
import { currentUserId } from '../session/session';
import { refetchEntry, baseApi, type CacheState } from './baseApi';
import { clearEtagCache, setEtagOwner } from './etagCache';
import { clearPublicCache } from './publicCache';
import { clearQuerySnapshots, setSnapshotOwner } from './querySnapshots';
import type { AppDispatch } from './useThunkDispatch';

export interface AnswerStore {
  dispatch: AppDispatch;
  getState: () => unknown;
}

/**
 * Clears the caches that would answer in place of the service, and refetches what screens show. Queued writes and
 * content saved for offline use stay. Does nothing without a connection.
 */
export async function dropKeptAnswers({ dispatch, getState }: AnswerStore): Promise<void> {
  if (!(await confirmOnline())) return;
  clearPublicCache();
  clearEtagCache();
  clearQuerySnapshots();
  // Clearing has removed the owners as well: without one, the next start would clear the fresh answers.
  setEtagOwner(currentUserId());
  setSnapshotOwner(currentUserId());

  const middleware = dispatch(baseApi.util.getMiddlewareState());
  const { queries } = (getState() as CacheState).baseApi;
  for (const [key, entry] of Object.entries(queries)) {
    // An answer in flight is fresh.
    if (!entry?.endpointName || entry.status === 'pending') continue;
    if (middleware?.getSubscriptionCount(key)) {
      void dispatch(refetchEntry(entry));
    } else {
      // An invalidation would leave the answers that have no tags.
      dispatch(baseApi.internalActions.removeQueryResult({ queryCacheKey: key as QueryCacheKey }));
    }
  }
}

/** Resolves once every running query is answered or has failed. */
export const answersArrived = ({ dispatch }: AnswerStore) =>
  Promise.all(dispatch(baseApi.util.getRunningQueriesThunk()));
