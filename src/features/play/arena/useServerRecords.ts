import { useLayoutEffect } from 'react';
import { SAVE_GAME_PROGRESS, useGetGameProgressQuery } from '../../../api/arenaApi';
import { unsentFor } from '../../../core/offline/unsentWrites';
import { queuedFor } from '../../../core/offline/queueStore';
import { isSyncing } from '../../../core/offline/writeQueue';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { applyServerBests, applyServerDaily, applyServerWeekly } from './records';

/** While points are unsent, the service's total lacks them. It is refetched once they have arrived. */
const isServiceBehind = () =>
  isSyncing() || queuedFor(SAVE_GAME_PROGRESS).length + unsentFor(SAVE_GAME_PROGRESS).length > 0;

/**
 * Merges the records of the player's other phones into this one's. Returns the queries to wait for: until they
 * have answered, a missing record may be on another phone. Guests have none.
 */
export function useServerRecords() {
  const isGuest = useCurrentUser() === null;
  const query = useGetGameProgressQuery(undefined, { skip: isGuest });
  // `data` could still be the answer for another user of this phone.
  const { currentData: data, isFetching, isError, startedTimeStamp = 0 } = query;

  // A layout effect: the old records must not be painted first.
  useLayoutEffect(() => {
    // An answer from before an update is refetched at once: wait for the new one.
    if (!data?.progress || isFetching || isError) return;
    const { bests, dailyDone, weekly } = data.progress;
    applyServerBests(bests);
    applyServerDaily(dailyDone);
    // Weekly points replace the phone's own: skip an answer that is cached (offline) or lacks unsent points.
    const isCached = data.answeredAt < startedTimeStamp;
    if (!isCached && !isServiceBehind()) applyServerWeekly(weekly);
  }, [data, isFetching, isError, startedTimeStamp]);
  return isGuest ? [] : [query];
}
