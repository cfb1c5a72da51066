import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import type { QueryCacheKey } from '@reduxjs/toolkit/query';
import { confirmOnline } from '../offline/connectivity';
import { currentUserId } from '../session/session';
import { askAnew, baseApi, type CacheState } from './baseApi';
import { clearEtagCache, setEtagOwner } from './etagCache';
import { clearPublicCache } from './publicCache';
import { clearQuerySnapshots, setSnapshotOwner } from './querySnapshots';

export interface AnswerStore {
  dispatch: ThunkDispatch<unknown, unknown, UnknownAction>;
  getState: () => unknown;
}

/**
 * Drops every answer that would be shown again in place of a fresh one, and asks anew for those in
 * use. Waiting writes and what is saved for reading offline stay; without a connection, everything.
 */
export async function dropKeptAnswers({ dispatch, getState }: AnswerStore): Promise<void> {
  if (!(await confirmOnline())) return;
  clearPublicCache();
  clearEtagCache();
  clearQuerySnapshots();
  // Whose they are went with them: without a name, the next start would drop the fresh ones.
  setEtagOwner(currentUserId());
  setSnapshotOwner(currentUserId());

  const middleware = dispatch(baseApi.util.getMiddlewareState());
  const { queries } = (getState() as CacheState).baseApi;
  for (const [key, entry] of Object.entries(queries)) {
    // What is on its way is fresh.
    if (!entry?.endpointName || entry.status === 'pending') continue;
    if (middleware?.getSubscriptionCount(key)) {
      void dispatch(askAnew(entry));
    } else {
      // An invalidation would leave the answers that have no tags.
      dispatch(baseApi.internalActions.removeQueryResult({ queryCacheKey: key as QueryCacheKey }));
    }
  }
}

/** Done once everything asked for by now has its answer, or none. */
export const answersArrived = ({ dispatch }: AnswerStore) =>
  Promise.all(dispatch(baseApi.util.getRunningQueriesThunk()));
